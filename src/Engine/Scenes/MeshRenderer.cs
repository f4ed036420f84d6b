using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Scenes;

/// <summary>Shows a mesh where its object is, with one material for each sub-mesh.</summary>
public sealed class MeshRenderer : Component
{
    /// <summary>What the name of a material ends with once a renderer has its own copy.</summary>
    public const string InstanceMark = " (own)";

    private bool instanced;

    public Mesh? Mesh { get; set; }

    /// <summary>The materials as the asset has them: a change shows on everything that uses them.</summary>
    public Material[] SharedMaterials { get; set { field = value; instanced = false; } } = [];

    /// <summary>This renderer's own materials, copied from the shared ones on first access.</summary>
    public Material[] Materials
    {
        get
        {
            if (!instanced)
            {
                SharedMaterials = [.. SharedMaterials.Select(m => m.Copy(m.Name + InstanceMark))];
                instanced = true;
            }
            return SharedMaterials;
        }
        set
        {
            SharedMaterials = value;
            instanced = true;
        }
    }

    /// <summary>The first of <see cref="Materials"/>.</summary>
    public Material? MainMaterial => SharedMaterials.Length > 0 ? Materials[0] : null;

    /// <summary>The box around the mesh in the world, for the pose of this moment.</summary>
    public Bounds Bounds => Mesh == null
        ? new Bounds(Transform.Position, Vector3.Zero)
        : Mesh.Bounds.Transform(Transform.LocalToWorld);

    /// <summary>The template's own materials are shared ones for the copy.</summary>
    protected internal override void OnCopied(CopyMap map) => instanced = false;
}
