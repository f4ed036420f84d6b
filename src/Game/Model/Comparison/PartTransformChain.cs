using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Model;

/// <summary>One question of a comparison: a part, with the small ones that are fixed to it.</summary>
public sealed class PartTransformChain(ModelScene scene, int side, ModelPart part)
{
    public ModelPart Part => part;

    /// <summary>0 for the left firearm, 1 for the right one.</summary>
    public int Side => side;

    /// <summary>The same model.</summary>
    public ModelScene Scene => scene;

    public List<ModelPart> ChainParts { get; } = [];

    /// <summary>Questions go from small parts to large ones.</summary>
    public double SizeKey { get; set; } = part.Renderer.Mesh!.Bounds.Size.Length();

    /// <summary>Of the whole chain, in the part's own space.</summary>
    public Bounds Box { get; private set; } = part.Renderer.Mesh!.Bounds;

    /// <summary>From a chain part's own space to that of the part.</summary>
    public Matrix4x4 GetChainPartMatrix(ModelPart chained)
    {
        Matrix4x4 way = Matrix4x4.Identity;
        for (SceneObject? thing = chained.Object; thing != null && thing != part.Object; thing = thing.Parent)
        {
            Transform place = thing.Transform;
            way *= Matrix4x4.CreateScale(place.LocalScale) * Matrix4x4.CreateFromQuaternion(place.LocalRotation) * Matrix4x4.CreateTranslation(place.LocalPosition);
        }
        return way;
    }

    /// <param name="scale">At which the model is shown.</param>
    public void Measure(float scale)
    {
        var box = new BoundsBox();
        Grow(box, part.Renderer.Mesh!.Bounds);
        foreach (ModelPart chained in ChainParts) Grow(box, chained.Renderer.Mesh!.Bounds.Transform(GetChainPartMatrix(chained)));
        box.Recompute();
        Box = new Bounds(box.Centre, box.Size / 2);
        SizeKey = box.Size.Length() * scale;

        static void Grow(BoundsBox box, in Bounds bounds)
        {
            box.Grow(bounds.Min);
            box.Grow(bounds.Max);
        }
    }
}
