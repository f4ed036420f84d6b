using System.Globalization;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>A picture of a player, with a small flag and the number of the rank.</summary>
/// <param name="picture">Its address.</param>
/// <param name="icon">A named icon, or empty.</param>
/// <param name="badge">Below 0 is none.</param>
public sealed class ImageTitleWidget(string picture, string icon, int badge) : UiWidget
{
    private const int IconSize = 16;

    private readonly string key = ImageStore.RegisterImageUrl(picture, highResolution: false);

    /// <summary>The largest part of the picture that has the rectangle's shape.</summary>
    /// <param name="picture">As the store of pictures knows it.</param>
    private static void DrawImage(in Rect rect, string picture, string icon, int badge, Color color)
    {
        color *= Palette.White90;
        Texture? missing = ImageStore.Instance?.GetDefaultTexture();
        if (rect.Width == rect.Height) ImageStore.DrawImage(picture, rect, missing, color);
        else ImageStore.DrawImagePart(picture, missing, rect, new Rect(0, 0, 1, 1).FitAspect(rect.Width / rect.Height, 0.5f), color);
        SettingsModule.DrawIcon(icon, rect.X, rect.Bottom - IconSize, IconSize, color);
        if (badge < 0 || AppController.Instance?.SharedAtlas is not { } atlas) return;
        int sprite = atlas.FindSprite(SharedSprites.CountPrefix + badge.ToString(CultureInfo.InvariantCulture));
        if (sprite < 0) sprite = atlas.FindSprite(SharedSprites.CountMore);
        atlas.DrawSpriteAt(rect.Right - atlas.GetSpriteWidth(sprite), rect.Bottom - atlas.GetSpriteHeight(sprite), sprite, Palette.Amber with { A = color.A });
    }

    public override void Draw() => DrawImage(OwnerControl.Rect, key, icon, badge, OwnerControl.GetColor());

    /// <summary>On the map it leads to the player's profile.</summary>
    public override bool ClickActivates()
    {
        AppController app = AppController.Instance!;
        if (OwnerControl.LayerId != LayerId.ItemPage && app.CurrentScreen == ScreenId.Catalogue) app.HandleControl((ElementId)176, ActivationKind.Clicked);
        return true;
    }
}
