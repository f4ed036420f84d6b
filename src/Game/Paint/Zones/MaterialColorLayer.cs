/*
 * Gives a whole part one colour on the triangles that its base class marks, or, when none of the
 * part's own materials can take paint, by changing the renderer's materials after a backup.
 */
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

/// <summary>One colour for a whole part. What has no picture to paint on changes its material instead.</summary>
public sealed class MaterialColorLayer(PaintWorkshop workshop, string name, Color color, PaintLayer layer, MeshRenderer? renderer)
    : RendererPaintLayer(workshop, name, color, layer, renderer)
{
    public override ZoneKind Kind => ZoneKind.Colour;

    public override bool HasNoPaintableMaterial => false;

    protected override string TypeText => PaintKeys.ColourType;

    public override void PaintTextures(HashSet<Texture> textures)
    {
        base.PaintTextures(textures);
        if (!base.HasNoPaintableMaterial) return;
        foreach (Material material in Renderer!.Materials)
        {
            Workshop.BackupMaterial(material);
            Color own = material.Color;
            // Alpha is the strength: own 0.8, chosen 0.2 and alpha 0.5 give 0.5 as Paint, but 0.48
            // as Stain, which aims at 0.2 * 0.8 = 0.16.
            if (Layer == PaintLayer.Engraving) material.SetFloat(PaintWorkshop.PolishProperty, 1);
            else material.Color = Color.Lerp(own, Layer == PaintLayer.Stain ? Color * own : Color, Color.A);
        }
    }

    protected override PixelCanvas CreatePainter(Texture texture, MeshRenderer form) => new TintedPixelCanvas(texture, Color);
}
