using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Model;

// Green shapes for parts whose model has none: where each sits, and where it lies when it is off.
public sealed partial class ModelPart
{
    private const string GuideTrack = "guide";

    /// <summary>The shape for the way that the part goes now, made when it is first asked for; null for a part that doesn't move or has no mesh.</summary>
    public PartHighlight? GetGuide(bool takesApart) =>
        takesApart ? SecondHighlight ??= MakeGuide(ModelNames.OffSuffix, EndFrame) : Highlight ??= MakeGuide(ModelNames.OnSuffix, StartFrame);

    private PartHighlight? MakeGuide(string suffix, int frame)
    {
        if (!HasFrameRange || Renderer.Mesh is not { } mesh || Material.Create(ModelShaders.Highlight) is not { } glass) return null;
        var guide = new SceneObject(NodeName + suffix, Object.Parent);
        (guide.Transform.LocalPosition, guide.Transform.LocalRotation, guide.Transform.LocalScale) = PlaceAt(frame);
        MeshRenderer renderer = guide.Add<MeshRenderer>();
        (renderer.Mesh, renderer.SharedMaterials) = (mesh, [glass]);
        ModelNode node = guide.Add<ModelNode>();
        node.InitNode();
        node.SetStateFlag(NodeFlags.AlwaysSolid, true);
        PartHighlight highlight = guide.Add<PartHighlight>();
        highlight.Part = this;
        highlight.TakeShape();
        Scene.AddNode(node);
        return highlight;
    }

    /// <summary>Under what carries the part. The part itself stays where it is.</summary>
    private (Vector3 Position, Quaternion Rotation, Vector3 Scale) PlaceAt(int frame)
    {
        var now = (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);
        if (Scene.Animations.GetOrCreateTrack(GuideTrack) is not { } track) return now;
        track.ResetMixing(Id);
        track.AddTrackedTransform(Transform, recursive: false, register: true);
        track.SampleFrame(frame);
        var there = (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);
        (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale) = now;
        return there;
    }
}
