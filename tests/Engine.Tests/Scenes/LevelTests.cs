using System.IO.Compression;
using System.Numerics;
using System.Text;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Physics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Tests.Scenes;

public class LevelTests
{
    public sealed class Marker : Component
    {
        [SceneData] public int Number { get; set; }
        [SceneData] public Template? Next { get; set; }
        [SceneData] public SceneObject? Friend { get; set; }
        [SceneData] public Marker? Other { get; set; }
        [SceneData] public List<SceneObject> All { get; set; } = [];
        [SceneData] public Vector3 Way;
        public int Secret { get; set; }

        /// <summary>What was there when the creation step ran.</summary>
        public string Seen { get; private set; } = "";

        protected internal override void OnCreated() => Seen = $"{Number} {Friend?.Name} {Transform.Position.X}";
    }

    [Fact]
    public void Templates_and_copies_have_their_values_before_they_begin()
    {
        using Host host = Start();
        Level level = Load("""
            scene 1                  # comment

            template Board
              layer 3
              + Marker
                number = 5
                friend = Plate
                other = Board
              object Plate
                at 0 1 0

            template Row
              copy Board Left
                at -2 0 0
              copy Board Right
                at 2 0 0
                Marker.number = 9
              + Marker
                all = Left, Right
                way = 1 2.5 -3

            object Leader
              + Marker
                NEXT = Row
                friend = Leader
            """)!;
        Marker leader = Host.Scene.Find("Leader")!.Get<Marker>()!;
        Assert.Null(Host.Scene.Find("Left"));

        SceneObject row = leader.Next!.Place(new(10, 0, 0), Quaternion.Identity);
        Marker own = row.Get<Marker>()!, left = own.All[0].Get<Marker>()!, right = own.All[1].Get<Marker>()!;
        Assert.Equal(("5 Plate 8", "9 Plate 12"), (left.Seen, right.Seen));
        // Within a copy the template's name is the copy itself, and its parts are its own.
        Assert.Same(left, left.Other);
        Assert.Same(right.Object, right.Friend!.Parent);
        Assert.Equal((3, 3, 0), (left.Object.Layer, left.Friend!.Layer, row.Layer));
        Assert.Equal(new Vector3(1, 2.5f, -3), own.Way);

        // What was moved elsewhere goes as well.
        right.Object.MoveUnder(null);
        Assert.Equal(12, right.Transform.Position.X);
        Host.Clock.Scale = 0.5f;
        level.Unload();
        Assert.Empty(Host.Scene.Objects);
        Assert.Equal(1, Host.Clock.Scale);
    }

    [Theory]
    [InlineData("scene 2", 1)]
    [InlineData("scene 1\nobject A\n    at 0 0 0", 3)]
    [InlineData("scene 1\nobject A\n  at 0 NaN 0", 3)]
    [InlineData("scene 1\nobject A\n  model nothing", 3)]
    [InlineData("scene 1\nobject A\n  + Marker\n    secret = 3", 4)]
    [InlineData("scene 1\nobject A\n  + Marker\n    number = three", 4)]
    [InlineData("scene 1\nobject A\n  + Marker\n    friend = Nobody", 4)]
    [InlineData("scene 1\nobject A\nobject B\n  + Marker\n    other = A", 5)]
    [InlineData("scene 1\ntemplate A\n  copy A B", 2)]
    [InlineData("scene 1\ntemplate T\n  + Marker\n    friend = Nobody", 4)]
    public void Nothing_of_a_wrong_level_is_made(string text, int line)
    {
        using Host host = Start();
        List<string> log = TestHost.ReadLog();
        Assert.Null(Load(text));
        Assert.Empty(Host.Scene.Objects);
        Assert.Contains($"test.scene, line {line}:", Assert.Single(log));
    }

    /// <summary>A few lines that would become a million objects.</summary>
    [Fact]
    public void A_level_has_an_end()
    {
        using Host host = Start();
        List<string> log = TestHost.ReadLog();
        var text = new StringBuilder("scene 1\ntemplate T0\n");
        for (int i = 1; i <= 6; i++)
        {
            text.Append($"template T{i}\n");
            for (int copy = 0; copy < 10; copy++) text.Append($"  copy T{i - 1} C{copy}\n");
        }
        Assert.Null(Load(text.ToString()));
        Assert.Contains("more than", Assert.Single(log));
    }

    /// <summary>So many that no stack would hold them.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Templates_lie_in_each_other_only_so_deep(int order)
    {
        using Host host = Start();
        List<string> log = TestHost.ReadLog();
        var text = new StringBuilder("scene 1\n");
        for (int i = 1; i < 50_000; i++) text.Append($"template T{i}\n  copy T{i + order} C\n");
        text.Append("template T0\ntemplate T50000\n");
        Assert.Null(Load(text.ToString()));
        Assert.Contains("too deep", Assert.Single(log));
    }

    [Fact]
    public void Delayed_steps_follow_the_games_own_time()
    {
        using Host host = Start();
        var called = new List<string>();
        var hooks = new SceneObject("A").Add(new Hooks());
        Action late = () => called.Add("late"), never = () => called.Add("never");
        hooks.CallLater(late, 0.2f);
        hooks.CallLater(() => called.Add("soon"), 0.1f);
        hooks.CallLater(late, 0.2f);
        hooks.CallLater(never, 0.1f);
        hooks.CancelCalls(never);
        Host.Clock.Scale = 0;
        host.Step(1);
        Assert.Empty(called);
        Host.Clock.Scale = 1;
        host.Step(0.15f);
        Assert.Equal(["soon"], called);
        host.Step(0.15f);
        Assert.Equal(["soon", "late", "late"], called);
        hooks.CallLater(late, 0.1f);
        hooks.DestroyNow();
        host.Step(0.2f);
        Assert.Equal(3, called.Count);
    }

    private static Host Start()
    {
        Host host = TestHost.WithoutWindow();
        Host.Scene.LevelParts.Add<Marker>();
        return host;
    }

    private static Level? Load(string text)
    {
        var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        using (Stream file = zip.CreateEntry("test.scene").Open()) file.Write(Encoding.UTF8.GetBytes(text));
        return Host.Scene.Load(AssetArchive.Load(bytes.ToArray()).Result!, "test");
    }
}
