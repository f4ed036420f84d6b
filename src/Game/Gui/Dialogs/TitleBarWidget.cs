using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

/// <summary>A band with a title, and an icon before it, along the top of a tile.</summary>
public class TitleBarWidget : UiWidget
{
    private const float IconBrightness = 0.8f;
    private const int IconGap = 3;

    private static bool large = true;

    private SpriteAtlas? iconAtlas;
    private int icon;
    private Rect iconPlace;
    private int titleX;
    private TextBlock? title;

    /// <summary>Of all title bars: on small screens they are lower, with smaller letters.</summary>
    private static int BandHeight => large ? 20 : 13;

    /// <summary>What lies behind the band is drawn in it.</summary>
    private Color Color { get; set; } = Palette.White90;

    /// <summary>Of the title and the icon, not of the band.</summary>
    public float TextAlpha { get; set; } = 1;

    private static ControlFlags FontFlags => large ? ControlFlags.Underline : ControlFlags.Tiny;

    public static void SetLargeUi(bool large) => TitleBarWidget.large = large;

    /// <param name="iconName">Empty for none.</param>
    public void SetTitle(string text, string iconName)
    {
        ref readonly Rect rect = ref OwnerControl.Rect;
        float height = BandHeight;
        SettingsModule.ResolveIcon(iconName, ref height, out iconAtlas, out icon, out float width, out float offsetY, IconAlign.Centre);
        int gap = iconName.Length > 0 ? IconGap : 0;
        int lead = gap + (int)width;
        title = AppController.Instance!.Page.GetCachedTextLayout(text, FontFlags, (int)(rect.Width - width - gap));

        // Icon and title are centred together.
        int x = (int)(rect.X + (rect.Width - lead - (title?.Width ?? 0)) / 2);
        titleX = x + lead;
        iconPlace = new Rect(x, rect.Y + offsetY, width, height);
    }

    /// <summary>Comes before the band in every frame.</summary>
    protected virtual void ApplyColor(Color color) { }

    public override void Draw()
    {
        ApplyColor(Color);
        ref readonly Rect rect = ref OwnerControl.Rect;
        float alpha = OwnerControl.GetColor().A;
        Gui.FillRectXYWH(rect.X, rect.Y, rect.Width, BandHeight, Palette.Black70.WithAlphaScale(alpha));
        iconAtlas?.DrawSprite(iconPlace, icon, new Color(IconBrightness, IconBrightness, IconBrightness, alpha * TextAlpha));
        if (title == null) return;
        int titleY = (int)rect.Y + (BandHeight - title.Height) / 2;
        Gui.DrawTextBlockAt(titleX, titleY, title, Palette.Azure.WithAlphaScale(alpha * TextAlpha), FontFlags);
    }
}
