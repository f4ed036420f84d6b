using Lockwork.Engine.Animation;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Tests.Model;

/// <summary>A model of cubes without movements, for what needs no pistol.</summary>
internal sealed class SmallModel : ListeningScene
{
    public ModelNode this[string path] => FindByPath(path).Get<ModelNode>()!;

    /// <param name="nodes">Paths; parts have a colon and the rest of their row behind it, and are numbered from 1 on. Only they need a started GUI.</param>
    public static SmallModel Build(params string[] nodes) => Describe("scale 1", nodes);

    public static SmallModel Describe(string description, params string[] nodes)
    {
        SmallModel model = new SceneObject("model").Add<SmallModel>();
        model.AnswerDescriptionText = description;
        model.PartListText = "";
        foreach (string node in nodes) model.AddNode(node.Split(": ")[0]);
        model.Object.Add<AnimationPlayer>().Add(new AnimationClip(), ModelNames.Clip);
        model.InitRenderers();
        int id = 0;
        foreach (string[] row in nodes.Select(node => node.Split(": ")).Where(row => row.Length > 1))
            model.FindByPath(row[0]).Add<ModelPart>().ParseRow([row[0], .. row[1].Split(' ')], ++id);
        model.SetupModel();
        model.Activity = SceneActivity.Disassemble;
        model.CurrentScreen = SceneScreen.TakeApartView;
        return model;
    }

    public ModelPart Part(string path) => (ModelPart)this[path];

    private void AddNode(string path)
    {
        int last = path.LastIndexOf('|');
        var renderer = new SceneObject(path[(last + 1)..], last < 0 ? Object : FindByPath(path[..last])).Add<MeshRenderer>();
        renderer.Mesh = Mesh.Cube;
        renderer.SharedMaterials = [Material.Create("model/lit")!];
    }

    private SceneObject FindByPath(string path) =>
        path.Split('|').Aggregate(Object, (thing, name) => thing.Children.First(child => child.Name == name));
}
