using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Screens;

/// <summary>What stands around the first dialogs: a picture behind all, the logo, the edition at the top right, a title along the bottom.</summary>
internal sealed class MainScreenHeader
{
    private const ControlFlags TitleFont = ControlFlags.Huge | ControlFlags.Shadow | ControlFlags.Bold,
        DateFont = ControlFlags.Large | ControlFlags.Bold | ControlFlags.Shadow;

    internal const string MonthTexts = "month_";

    /// <summary>With less room a dialog in the middle would cover what stands at its sides.</summary>
    private const int WideFrom = 1000;

    private readonly bool small = ScreenRenderer.ScreenHeight < 500, narrow = ScreenRenderer.ScreenWidth < WideFrom;
    private readonly string title, subtitle, edition, date, version;
    private readonly Rect infoRect, titleRect, subtitleRect;

    private readonly Texture? picture = Host.Resources.Texture(AssetNames.BackdropPrefix + AssetNames.StartPicture);
    private readonly ColorGradient foot = new(Palette.Black10 with { A = 0 }, Palette.Black75);

    public MainScreenHeader()
    {
        UiManager gui = UiManager.Instance;
        title = gui.Translate(StartConfiguration.Title);
        subtitle = gui.Translate(StartConfiguration.Subtitle);
        edition = gui.Translate(StartConfiguration.VersionLabel);
        date = DateText(StartConfiguration.Date);
        version = Util.FormatText(gui.Translate("version"), AppControllerBase.AppVersion);

        int screenWidth = ScreenRenderer.ScreenWidth, screenHeight = ScreenRenderer.ScreenHeight;
        float width = MathF.Max(gui.MeasureText(TitleFont, edition).X, MathF.Max(gui.MeasureText(DateFont, date).X, gui.MeasureText(ControlFlags.Shadow, version).X));
        width = MathF.Ceiling(width) + (small ? 10 : 40);
        infoRect = small ? new(screenWidth - width - 2, 2, width, 70) : new(screenWidth - width - 10, 16, width, 82);

        float band = small ? 66 : MathF.Max(100, 0.2f * screenHeight);
        titleRect = new(0, screenHeight - band, screenWidth, band);
        int lower = small ? 46 : 55;
        subtitleRect = new(0, titleRect.Y + lower, screenWidth, band - lower);
    }

    private Color Brass => Palette.Honey;

    public void Draw()
    {
        UiManager gui = UiManager.Instance;
        DrawPicture();
        TOV.BootAtlas.DrawSpriteAtByName(0, 0, SpriteNames.Logo, Color.White, small || narrow ? 0.5f : 1);
        gui.DrawText(titleRect, title, Brass, TitleFont | ControlFlags.Centred);
        gui.DrawText(subtitleRect, subtitle, Brass, ControlFlags.Shadow | ControlFlags.Centred | ControlFlags.DeepShadow);
        Rect box = infoRect.InflateBy(small ? 4 : 8);
        if (edition.Length > 0) DrawInfo(gui, box);
        if (!narrow) AppController.Instance?.Pictures.DrawNamedTextures((int)box.Width, (int)box.X, (int)(1.2f * box.Height));
        // The block stays bright behind the dialogs.
        ModalOverlay.Suppress();
    }

    /// <summary>It fills the screen, unless too much of its sides would be lost: its edges are black, as is what lies beyond them.</summary>
    private void DrawPicture()
    {
        if (picture == null) return;
        // The logo has the left corner for itself.
        const float mostLost = 0.125f, right = 0.016f;
        var screen = new Rect(0, 0, ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight);
        float shape = (float)picture.Width / picture.Height;
        float width = Math.Clamp(screen.Height * shape, screen.Width, screen.Width * (1 + mostLost)), height = width / shape;
        UiManager.Instance.FillRect(screen, Color.Black);
        ScreenRenderer.DrawQuad(new((screen.Width - width) / 2 + right * screen.Width, (screen.Height - height) / 2, width, height), new(0, 0, 1, 1), null, picture, Color.White);
        foot.DrawAlongHeight(titleRect, Color.White);
    }

    private void DrawInfo(UiManager gui, in Rect box)
    {
        if (ScreenRenderer.CornerTexture is { } corners)
        {
            ScreenRenderer.DrawRoundedRect(box, corners, Brass.WithAlphaScale(0.5f), 12);
            // Of the plate only a rim stays: on brass, brass letters can't be read.
            ScreenRenderer.DrawRoundedRect(box.InflateBy(-2), corners, Palette.Black80, 10);
        }
        gui.DrawText(infoRect, edition, Brass, TitleFont | ControlFlags.Centre);
        gui.DrawText(infoRect with { Y = infoRect.Y + (small ? 30 : 40) }, date, Brass, DateFont | ControlFlags.Centre);
        gui.DrawText(infoRect with { Y = infoRect.Y + (small ? 53 : 64) }, version, Brass.WithAlphaScale(0.5f), ControlFlags.Shadow | ControlFlags.Centre);
    }

    /// <summary>Of a year and a month, such as 2026-01; a month that there isn't is the first.</summary>
    private static string DateText(string yearAndMonth)
    {
        string[] parts = yearAndMonth.Split([' ', '-'], StringSplitOptions.RemoveEmptyEntries);
        string year = parts.Length > 0 ? parts[0] : "1970";
        int month = parts.Length > 1 && Util.TryParseInt(parts[1], out int number) && number is >= 1 and <= 12 ? number : 1;
        return $"{UiManager.Instance.Translate(Pairs.Key(MonthTexts, month))} {year}";
    }
}
