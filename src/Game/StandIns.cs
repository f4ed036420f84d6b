/*
 * Supplies small logging, GUI, settings, scene and catalogue types, many of whose members give a
 * fixed answer or do nothing. AppLog and DevConsole pass their text on to Host.Log. AppController,
 * ModelScene and PlatformServices have an Instance that is null, so code that uses one has to
 * allow for that.
 */
using System.Numerics;
using Lockwork.Engine.Platform;
using Lockwork.Game.Catalogue;
using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui
{
    public enum ControlFlags : ulong { None }
    public static class AppLog
    {
        public static void RecordCheckpoint(int id) { }
        /// <summary>
        /// Null is logged as the word null, and so is an object whose ToString gives null.
        /// </summary>
        public static void LogInfo(object? what) => Host.Log.Info(what?.ToString() ?? "null");
        public static void LogWarning(object? what) => Host.Log.Warning(what?.ToString() ?? "null");
        public static void LogError(object? what) => Host.Log.Error(what?.ToString() ?? "null");
    }
    public abstract class CommandModule
    {
        /// <summary>
        /// Answers 0 whatever the message is; a module overrides this to react to one.
        /// </summary>
        public virtual int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg) => 0;
    }
    public sealed class UiManager
    {
        /// <summary>
        /// One object for the whole program, so a change to SoftwareClip or LanguageCode is seen by
        /// every user of it.
        /// </summary>
        public static UiManager Instance { get; } = new();
        public bool SoftwareClip { get; set; } = true;
        public string LanguageCode { get; set; } = "en";
        /// <summary>
        /// Counts 8 for each character and ignores the flags: four characters measure 32 by 12, and
        /// an empty text 0 by 12. A line break widens the text like any other character and adds no
        /// height.
        /// </summary>
        public Vector2 MeasureText(ControlFlags flags, ReadOnlySpan<char> text) => new(8 * text.Length, 12);
    }
    public static class AppControllerBase { public const string AppVersion = "1.0"; }
    public static class ScreenRenderer
    {
        public static Vector2 PointerPosition => default;
    }
}

namespace Lockwork.Game.Screens
{
    public static class SettingsModule
    {
        public static bool FloorShown => true;
        public static bool FloorReflects => false;
        public static float PickRadius => 1;
        public static bool IsSoundOn() => true;
        public static bool IsMusicOn() => true;
    }
}

namespace Lockwork.Game.App
{
    public class AppController
    {
        public static AppController? Instance => null;
        /// <summary>
        /// The literal 0 converts to an enum without a cast, so this is the screen whose value is
        /// 0.
        /// </summary>
        public ScreenId CurrentScreen => 0;
        public void ReportError(int code, string text) { }
        public void PostServerRequest(ServerRequestKind kind, string[] keys, string[] values) { }
        public void BuyItemForCurrency(WeaponModel item, bool variant) { }
        public void ShowCatalogue(int itemId, bool pan, bool centre, bool flag) { }
    }
}

namespace Lockwork.Game.Scene
{
    public class ModelScene
    {
        public static ModelScene? Instance => null;
        public SceneActivity Activity => 0;
        public string DisplayText => "";
    }
}

namespace Lockwork.Game.Online
{
    public sealed class ServerRequest;
    public static class PlatformServices
    {
        public static object? Instance => null;
        public static void OpenUrl(string address) { }
    }
}

namespace Lockwork.Game.Catalogue
{
    public sealed class WeaponModel;
}

namespace Lockwork.Game.Foundation
{
    public sealed class ConsoleVariable
    {
        /// <summary>
        /// The same for each variable, so LineLimit reads as 20.
        /// </summary>
        public int GetInt() => 20;
        public bool GetBool() => false;
    }
    public sealed class DevConsole
    {
        public static DevConsole Instance { get; } = new();
        public int FpsBox { get; set; }
        public ConsoleVariable LineLimit { get; } = new();
        /// <summary>
        /// LogPlain, PrintForced and LogStack all end here. The flags and the colour have no effect
        /// on what is written.
        /// </summary>
        public static void Log(string text, ulong flags = 0, uint color = 0) => Host.Log.Info(text);
        public static void LogPlain(string text) => Log(text);
        public static void PrintForced(string text) => Log(text);
        /// <summary>
        /// The full name is needed, because Log alone means the method in this class.
        /// </summary>
        public static void LogStack(string text, ulong flags = 0, uint color = 0) => Log(text + "\n" + Lockwork.Engine.Platform.Log.Stack);
    }
    public static class GameDefs
    {
        public static string SceneActivityName(SceneActivity activity) => activity.ToString();
        /// <summary>
        /// The cast gives the number and not the name: a screen with value 3 becomes "3", whereas
        /// SceneActivityName gives the member's name.
        /// </summary>
        public static string ScreenIdText(ScreenId id) => ((int)id).ToString();
    }
}
