/*
 * Hands broken levels to a running game and checks that it refuses them. The tests differ in how
 * they spoil the level: a faulty text, templates that multiply, or a shipped archive whose scene
 * is cut short. All of them end in Refuse, which compares the scene and the errors before and
 * after.
 */
using System.IO.Compression;
using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Range;

/// <summary>Levels that something is wrong with say where, and leave the game as it was.</summary>
public class BadLevelTests
{
    [Theory]
    [InlineData("", "line 1: this isn't a level of version")]
    [InlineData("scene 1\nobject A\n  + Nonsense\n", "line 3: there is no component Nonsense")]
    [InlineData("scene 1\nobject A\n  + Camera\n    target = 1\n", "line 4: Camera has no target")]
    [InlineData("scene 1\nobject A\n  + HandsWawing\n    pos0 = Nobody\n", "line 4: nothing is called Nobody")]
    [InlineData("scene 1\nobject A\n  model nothing\n", "line 3: the archive has no such model")]
    [InlineData("scene 1\nobject A\n  + Camera\n", "line 3: it has no LevelManager")]
    public void A_level_with_a_fault_stays_closed_and_names_it(string text, string complaint)
    {
        using var game = new TestGame();
        Refuse(game, text, complaint);
    }

    /// <summary>Templates within templates: a short text for a million objects.</summary>
    [Fact]
    public void It_cannot_grow_without_end()
    {
        var text = new StringBuilder("scene 1\n");
        // T0 has 10 objects and each further template copies the one before ten times, so T5
        // stands for 10^6 objects in fewer than 70 lines.
        for (int depth = 0; depth < 6; depth++)
        {
            text.Append($"template T{depth}\n");
            for (int i = 0; i < 10; i++) text.Append(depth == 0 ? $"  object O{i}\n" : $"  copy T{depth - 1} O{i}\n");
        }
        using var game = new TestGame();
        Refuse(game, text + "copy T5 All\n", "there are more than 10000 objects");
    }

    /// <summary>Wherever the shipped level's text ends too early.</summary>
    [Fact]
    public void It_was_cut_off()
    {
        byte[] shipped = RangeGame.Bytes(RangeGame.FirstLevel);
        using var game = new TestGame();
        foreach (int part in (int[])[12, 30, 50, 57, 71, 88])
        {
            var bytes = new MemoryStream();
            // Written into an empty stream, because one made around the array couldn't change its
            // length.
            bytes.Write(shipped);
            // The archive is written back when it is disposed, so this block has to end before the
            // bytes are taken; leaveOpen keeps the stream usable.
            using (var zip = new ZipArchive(bytes, ZipArchiveMode.Update, leaveOpen: true))
            {
                using Stream scene = zip.GetEntry("range01.scene")!.Open();
                scene.SetLength(scene.Length * part / 100);
            }
            Refuse(game, bytes.ToArray(), "range01.scene, line ");
        }
    }

    private static void Refuse(TestGame game, string text, string complaint) => Refuse(game, RangeGame.Pack(text), complaint);

    private static void Refuse(TestGame game, byte[] archive, string complaint)
    {
        // Counted anew for each level, since one game refuses several in a row.
        int objects = Host.Scene.Objects.Count, errors = game.Errors.Length;
        RangeGame.Hand(archive);
        game.Step(2);
        Assert.Equal(ScreenId.RangeFailed, AppController.Instance!.CurrentScreen);
        Assert.Equal(objects, Host.Scene.Objects.Count);
        Assert.True(Host.Scene.MainCamera!.Object.Active);
        // Exactly one new error, so a fault may not draw others after it.
        Assert.Contains(complaint, Assert.Single(game.Errors[errors..]));
    }
}
