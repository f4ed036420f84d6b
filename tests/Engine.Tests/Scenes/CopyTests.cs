/*
 * Checks that CopyMap copies an object with its children and components and turns references
 * within the template to the matching parts of the copy. Target holds such references in a field
 * of its base class, a list, an array, a dictionary and a set, so that each kind is tried. What
 * lies outside the template stays the same object in both. A second test lets a component throw
 * while it is copied and looks for remains in the scene.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Scenes;

public sealed class CopyTests : IDisposable
{
    private readonly Host host = TestHost.WithoutWindow();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_copy_knows_itself_and_shares_only_what_lies_outside_meshes_and_materials()
    {
        var outside = new SceneObject("outside");
        var template = new SceneObject("target") { Active = false, Layer = 3 };
        var hinge = new SceneObject("hinge", template);
        hinge.Transform.LocalPosition = new(1, 2, 3);
        MeshRenderer plate = hinge.Add<MeshRenderer>();
        plate.Mesh = Mesh.Cube;
        plate.SharedMaterials = [Material.Create("model/lit")!];
        plate.MainMaterial!.Color = new Color(1, 0, 0);
        Target original = template.Add<Target>();
        original.Hinge = hinge.Transform;
        // One part lies inside the template and one outside, so the two rules meet in one list.
        original.Parts.AddRange([hinge, outside]);
        original.Plates = [plate];
        original.Places["hinge"] = hinge;
        original.Seen.Add(hinge);

        Target copy = CopyMap.Copy(template, template).Get<Target>()!;
        SceneObject ownHinge = copy.Object.Children.Single();
        // One creation means that OnCreated ran once, and after the parts were filled in: with an
        // empty list the count would be 0, with a second call 2.
        Assert.Equal((3, false, 1), (copy.Object.Layer, copy.Object.Active, copy.TimesCreated));
        Assert.Equal((ownHinge.Transform, new(1, 2, 3)), (copy.Hinge, copy.Hinge!.LocalPosition));
        Assert.Equal([ownHinge, outside], copy.Parts);
        Assert.Same(ownHinge.Get<MeshRenderer>(), copy.Plates[0]);
        // The original's list must still name its own hinge, so the copy needs a list of its own.
        Assert.Equal([hinge, outside], original.Parts);
        // Found in capitals, so the copied dictionary has kept the comparer that ignores case.
        Assert.Equal((ownHinge, ownHinge), (copy.Places["HINGE"], copy.Seen.Single()));
        Assert.Equal((hinge, hinge), (original.Places["hinge"], original.Seen.Single()));

        Assert.Same(Mesh.Cube, copy.Plates[0].Mesh);
        // Blue on the copy must leave the template's plate red, though both began with the same
        // material.
        copy.Plates[0].MainMaterial!.Color = new Color(0, 0, 1);
        Assert.Equal(new Color(1, 0, 0), plate.MainMaterial.Color);
    }

    [Fact]
    public void A_copy_that_fails_leaves_nothing_and_its_template_as_it_was()
    {
        var template = new SceneObject("template");
        Target original = template.Add<Target>();
        template.Add<Unique>();
        // Counted after the template is built, so whatever the failed copy left in the scene would
        // show as a difference.
        int count = Host.Scene.Objects.Count;
        Assert.Throws<InvalidOperationException>(() => CopyMap.Copy(template));
        Assert.Equal(count, Host.Scene.Objects.Count);
        Assert.Equal([original], template.FindAll<Target>());
        // A step after the failure shows that the scene still runs.
        host.Step(TestHost.Frame);
    }

    private sealed class Unique : Component
    {
        protected internal override void OnCopied(CopyMap map) => throw new InvalidOperationException("There is only one.");
    }

    /// <summary>
    /// Reflection on a derived type doesn't list the private fields of its base, so a copy made
    /// that way has to walk up the base types to find this one.
    /// </summary>
    private class Holder : Component
    {
        /// <summary>Of a base class, and private.</summary>
        private Transform? hinge;

        public Transform? Hinge { get => hinge; set => hinge = value; }
    }

    private sealed class Target : Holder
    {
        public List<SceneObject> Parts { get; } = [];
        public MeshRenderer[] Plates { get; set; } = [];
        public Dictionary<string, SceneObject> Places { get; } = new(StringComparer.OrdinalIgnoreCase);
        public HashSet<SceneObject> Seen { get; } = [];
        public int TimesCreated { get; private set; }

        /// <summary>
        /// Counts up only when the parts are there already. On the original they are added later,
        /// so it stays 0.
        /// </summary>
        protected internal override void OnCreated() => TimesCreated = Parts.Count > 0 ? TimesCreated + 1 : 0;
    }
}
