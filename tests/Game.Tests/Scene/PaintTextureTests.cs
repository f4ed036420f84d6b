/*
 * Checks that the scene's looks match textures of different sets by name, and that clearing paint
 * empties their pixels.
 */
using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Scene;

public class PaintTextureTests
{
    [Fact]
    public void Each_picture_has_one_texture_a_layer()
    {
        using var game = new TestGame();
        ModelScene scene = PistolView.Open(game);
        using var paint = new Texture(4, 4) { Name = "steel" };
        using var stain = new Texture(4, 4) { Name = "steel" };
        scene.Looks.GetTextureSet(0)!.Add("steel", paint);
        scene.Looks.GetTextureSet(1)!.Add("steel", stain);
        Assert.Same(stain, scene.Looks.MapTextureBetweenSets(paint, 0, 1));
        Assert.Same(paint, scene.Looks.MapTextureBetweenSets(stain, 1, 0));
        // Null although set 1 has a "steel": it is stain, and the texture passed in must itself
        // belong to the set it is mapped from.
        Assert.Null(scene.Looks.MapTextureBetweenSets(paint, 1, 0));
        Assert.Null(scene.Looks.MapTextureBetweenSets(paint, 0, 2));
        Assert.Null(scene.Looks.MapTextureBetweenSets(paint, 0, 3));

        // The pixel must differ from 0 first, or clearing would prove nothing.
        stain.SetPixel(1, 1, uint.MaxValue);
        scene.Looks.ClearPaintTextures();
        Assert.Equal(0u, stain.GetPixel(1, 1));
        Assert.False(scene.Looks.MakeDetailTexture(Material.Create("floor/grid")!, 0));
    }
}
