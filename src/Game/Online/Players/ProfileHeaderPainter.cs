using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

/// <summary>A player's level at the end of a dialog's title, and a platform's name of the player; a guest has a mark beside it.</summary>
internal static class ProfileHeaderPainter
{
    private const int MarkRoom = 24;

    public static void Paint(Rect title, LayerId layer)
    {
        AppController app = AppController.Instance!;
        UserProfile profile = app.GetProfile();
        UiManager gui = UiManager.Instance;
        string text = profile.HeaderCount > 0 ? Util.FormatText(gui.Translate("profile_header"), profile.HeaderCount) : "";
        if (PlatformServices.Instance is { } platform && app.VisitedProfile == null) text += $"  {platform.PlatformPlayerName}";
        title.Width -= profile.HasFlagG ? MarkRoom : 4;
        UiControl label = gui.CreateLabel(ElementId.Automatic, title, UiManager.Finished(text), gui.Dialog.TextColor,
            ControlFlags.Right | ControlFlags.Bold | ControlFlags.Shadow, layer);
        if (profile.HasFlagG) gui.CreateSpriteByName(ElementId.ProfileBadge, label.Rect.Right + 4, label.Rect.Centre.Y - 10, app.Pictures.SignInAtlas, SignInSprites.GuestMark, layer: layer);
    }
}
