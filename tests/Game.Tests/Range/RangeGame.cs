using System.Collections;
using System.IO.Compression;
using System.Numerics;
using System.Reflection;
using System.Text;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;
using Lockwork.Game.ShootingRange;

namespace Lockwork.Game.Tests.Range;

/// <summary>The game on the range, as if its archive had just arrived. Places are pixels from the upper left.</summary>
internal sealed class RangeGame : IDisposable
{
    /// <summary>The one that ships, and one that only tests know: the same hall, with a rifle and other rules.</summary>
    public const string FirstLevel = "range01_std", SecondLevel = "range02_std";

    public RangeGame(int width = 1280, int height = 720, SettingsStore? settings = null, byte[]? archive = null, string level = FirstLevel, string language = "en")
    {
        Level = level;
        Game = new TestGame(width, height, settings: settings);
        if (language != Game.Gui.LanguageCode) Game.Gui.SetLanguage(language);
        Enter(archive);
    }

    private string Level { get; }

    public TestGame Game { get; }

    public LevelManager Manager => Find("Manager").Get<LevelManager>()!;

    public RangeWeapon Weapon => Find("Gun").Get<RangeWeapon>()!;

    /// <summary>Those that run at this moment. They end by our clock, not by the game's: count what has come, not how many there are.</summary>
    public object[] Sounds
    {
        get
        {
            object speakers = typeof(Host).GetProperty("Speakers", BindingFlags.NonPublic | BindingFlags.Static)!.GetValue(null)!;
            return [.. ((IEnumerable)speakers.GetType().GetField("voices", BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(speakers)!).Cast<object>()];
        }
    }

    public static byte[] Bytes(string level) =>
        File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "resources", level == FirstLevel ? "server/archives" : "tests", level + ".zip"));

    /// <summary>An archive with nothing but a level's text.</summary>
    public static byte[] Pack(string level)
    {
        var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        using (Stream file = zip.CreateEntry("range01.scene").Open()) file.Write(Encoding.UTF8.GetBytes(level));
        return bytes.ToArray();
    }

    public static SceneObject Find(string name) => Host.Scene.Find(name) ?? throw new InvalidOperationException($"There is no {name}.");

    /// <param name="archive">Of another level.</param>
    public void Enter(byte[]? archive = null)
    {
        Hand(archive ?? Bytes(Level), Level);
        Game.Step(3);
    }

    /// <summary>To the game, as if it had been fetched.</summary>
    public static void Hand(byte[] archive, string level = FirstLevel) => AppController.Instance!.Range.OnSceneBundleLoaded($"http://localhost/{level}.zip", AssetArchive.Load(archive).Result, null, null);

    /// <summary>From the menu to the first moment in which shots count.</summary>
    public void Begin(int row, bool byFinger = false)
    {
        float unit = MathF.Min(Host.Display.Height / 600f, Host.Display.Width / 780f);
        float[] rows = [127, 240, 351, 464];
        float x = Host.Display.Width - 340 * unit, y = (rows[row] + 20) * unit;
        if (byFinger)
        {
            Host.Input.PressTouch(0, new Vector2(x, Host.Display.Height - y));
            Game.Step(2);
            Host.Input.ReleaseTouch(0);
            Game.Step();
        }
        else Click(x, y);
        Game.WaitUntil(() => LevelManager.actionCounter == RangeState.Running, 3);
    }

    public void Click(float x, float y)
    {
        Host.Input.MovePointer(new Vector2(x, Host.Display.Height - y));
        Game.Step();
        Host.Input.PressButton(0);
        Game.Step();
        Host.Input.ReleaseButton(0);
        Game.Step();
    }

    public void Strike(Key key)
    {
        Host.Input.PressKey(key);
        Game.Step();
        Host.Input.ReleaseKey(key);
        Game.Step();
    }

    public void Dispose() => Game.Dispose();
}
