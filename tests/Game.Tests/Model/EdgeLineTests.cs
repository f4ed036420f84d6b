using System.Numerics;
using System.Text;
using Lockwork.Engine.Graphics;
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Model;

public class EdgeLineTests
{
    private const uint Pack = 0xABCD0001, Part = 0xABCD0002, Points = 0xABCD0003, Lines = 0xABCD0004;

    [Fact]
    public void Lines_lie_on_the_corner_of_their_mesh_and_unknown_parts_are_passed_over()
    {
        using var game = new HeadlessGame();
        _ = game.Errors;
        SmallModel model = SmallModel.Build("frame", "slide");
        model.EdgePackAsset = Write(Pack, 3u, Record("gone", 2, 0, 1), Record("frame", 1), Record("slide", 3, 0, 1, 1, 7, 1, 2));
        model.Looks.LoadPartMeshPack();
        // The cube's lowest corner, wherever the point was.
        Assert.Equal([new Vector3(-0.5f)], model["frame"].EdgeVertices);
        // The line to a point that isn't there is gone, and the next one still has its own two ends.
        Assert.Equal<ushort>([0, 1, 1, 2], model["slide"].EdgeIndices);
    }

    [Fact]
    public void A_damaged_pack_costs_only_the_lines_that_are_missing()
    {
        using var game = new HeadlessGame();
        byte[] whole = Write(Pack, 2u, Record("frame", 2, 0, 1), Record("slide", 2, 0, 1));
        byte[][] damaged =
        [
            [], [1, 2, 3], Write(Pack), Write(7u),
            .. Enumerable.Range(8, whole.Length - 8).Select(length => whole[..length]),
            Write(Pack, 1u, Part, uint.MaxValue),
            Write(Pack, 1u, Part, 5u, "frame\0", Points, uint.MaxValue, 0u),
            Write(Pack, 1u, Part, 5u, "frame\0", Points, 0u, Lines, 0x7FFFFFFFu, 0u),
            Write(Pack, uint.MaxValue, Record("frame", 2, 0, 1)),
        ];
        foreach (byte[] pack in damaged)
        {
            SmallModel model = SmallModel.Build("frame", "slide");
            model.EdgePackAsset = pack;
            model.Looks.LoadPartMeshPack();
            Assert.Empty(model["slide"].EdgeIndices);
            model.Object.DestroyNow();
        }
    }

    /// <summary>Those around a chosen part, and those of the floor.</summary>
    [Theory]
    [InlineData("slide")]
    [InlineData(null)]
    public void On_a_dense_screen_lines_are_as_thick(string? chosen)
    {
        Assert.InRange(Share(density: 2) / Share(density: 1), 0.8f, 1.25f);

        float Share(int density)
        {
            using var game = new TestGame(640 * density, 360 * density, density);
            ModelScene scene = PistolView.Open(game, SceneActivity.Disassemble);
            SettingsModule.Floor.SetFromText(chosen == null ? ConsoleVariable.On : ConsoleVariable.Off, store: false);
            if (chosen != null) scene.Selection.SelectPart(scene.NodesNamed(chosen).First().Object);
            game.Wait(1);
            using Texture with = game.Look();
            game.Gui.DrawEdges = false;
            game.StepDrawn(0);
            using Texture without = game.Look();
            return Enumerable.Range(0, with.Pixels.Length).Count(i => Green(with, i) > Green(without, i) + 0.12f) / (float)with.Pixels.Length;
        }

        static float Green(Texture picture, int pixel) => Color.FromPacked(picture.Pixels[pixel]).G;
    }

    private static byte[] Record(string path, int points, params ushort[] ends) => Write(
        Part, (uint)path.Length, path + "\0",
        Points, (uint)points, Write([.. Enumerable.Range(0, points * 3).Select(i => (object)(i + 0.5f))]),
        Lines, (uint)ends.Length, Write([.. ends.Select(end => (object)end)]));

    private static byte[] Write(params object[] things)
    {
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        foreach (object thing in things)
        {
            switch (thing)
            {
                case uint number: writer.Write(number); break;
                case ushort number: writer.Write(number); break;
                case float number: writer.Write(number); break;
                case string text: writer.Write(Encoding.ASCII.GetBytes(text)); break;
                case byte[] bytes: writer.Write(bytes); break;
            }
        }
        return stream.ToArray();
    }
}
