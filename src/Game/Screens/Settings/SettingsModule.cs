using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

// The window where the player sets all that.
public sealed partial class SettingsModule
{
    private SettingsChange changes;

    /// <summary>The tab that the settings' window shows.</summary>
    public static ElementId CurrentTab { get; private set; } = ElementId.None;

    /// <summary>By country code.</summary>
    public static SpriteAtlas? FlagAtlas { get; private set; }

    public static void LoadUiAtlases() => FlagAtlas = SpriteAtlas.Open(GridPage.Flags, lazy: false);

    /// <summary>A named icon for a text of this height.</summary>
    public static bool ResolveIcon(string? name, ref float height, out SpriteAtlas? atlas, out int index, out float width, out float offsetY,
        IconAlign align = IconAlign.None)
    {
        (atlas, index, width, offsetY) = (null, -1, 0, 0);
        return false;
    }

    /// <summary>False when there is no such icon.</summary>
    public static bool DrawIcon(string? name, float x, float y, float size, Color color, IconAlign align = IconAlign.None) => false;

    /// <summary>Tells the screens what was changed in the settings.</summary>
    public static void DeliverPendingResult()
    {
        SettingsChange changed = Instance.changes;
        Instance.changes = SettingsChange.None;
        if (changed != SettingsChange.None)
            UiManager.CurrentModule?.HandleMessage(MessageId.SettingsChanged, MessageSubId.None, null, (int)changed, null);
    }

    public static void ResetViewDefaults() { }

    /// <summary>Builds the settings' window.</summary>
    /// <param name="rebuild">Stays on its tab.</param>
    public static void BuildPages(bool rebuild = false) { }

    /// <summary>Closes the choice of the screen's density, if it is open, else the window with its confirming button.</summary>
    public static void Close() { }
}
