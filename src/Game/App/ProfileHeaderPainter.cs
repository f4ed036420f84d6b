using Lockwork.Engine.Graphics;

namespace Lockwork.Game.App;

/// <summary>A player's rank and name in the title of a dialog; a guest has a mark beside it.</summary>
internal static class ProfileHeaderPainter
{
    public static void Paint(Rect title, LayerId layer)
    {
        AppController app = AppController.Instance!;
        UserProfile profile = app.GetProfile();
        UiManager gui = UiManager.Instance;
        UiControl label = gui.CreateLabel(ElementId.Automatic, title with { Width = title.Width - 4 },
            UiManager.Finished($"{profile.HeaderCount}  {profile.DisplayName}"), gui.Dialog.TextColor, ControlFlags.Right | ControlFlags.Bold, layer);
        if (profile.HasFlagG) app.AttachBadge(label, ElementId.ProfileBadge, SignInSprites.GuestMark, -1, 0, 1);
    }
}
