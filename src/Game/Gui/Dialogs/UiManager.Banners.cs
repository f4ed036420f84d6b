using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Gui;

// The banner that asks for patience: a few words in the middle of the screen, over everything else.
public sealed partial class UiManager
{
    private const float BannerWidth = 0.9f;
    private const float SpinnerFramesPerSecond = 7;

    private static readonly string[] SpinnerSprites = [.. Enumerable.Range(0, 5).Select(i => SpriteNames.SpinnerPrefix + i)];

    /// <summary>0 when there is none.</summary>
    private LayerId bannerLayer;

    public bool HasBanner => bannerLayer != 0;

    /// <summary>Of all spinners together, 0 to 5.</summary>
    private float SpinnerFrame { get; set; }

    /// <summary>Takes the place of an earlier one.</summary>
    /// <param name="animated">With a spinner, else with an icon.</param>
    /// <param name="argument">Stands where the text says so.</param>
    /// <param name="overlay">Darkens the screen behind it.</param>
    public void ShowBanner(string key, bool animated = true, string argument = "", bool overlay = true)
    {
        CloseBanner();
        string text = Util.FormatText(Translate(key), argument);
        int width = 0, lineHeight = (int)MeasureText(ControlFlags.None, "X").Y;
        if (GetFont(ControlFlags.None) is { } font)
            text = FitText(font, text, (int)(ScreenRenderer.ScreenWidth * BannerWidth), ref width, out _);
        string[] lines = text.Split('\n');
        int height = lines.Length * lineHeight;
        int x = (ScreenRenderer.ScreenWidth - width) / 2, y = (ScreenRenderer.ScreenHeight - height) / 2;

        LayerId layer = bannerLayer = NewLayer(overlay);
        UiControl shade = CreateShadeBox(ElementId.Automatic, (x - 40, y - 10, width + 80, height + 20), layer: layer);
        CreateBannerSprite(animated, x + width, y + height / 2, layer);
        CreateFrame(ElementId.Automatic, shade.Rect, 2, Palette.White15, layer: layer);
        for (int i = 0; i < lines.Length; i++)
            CreateLabel(ElementId.Automatic, (x - 18, y + i * lineHeight, width, height), lines[i], Color.White, ControlFlags.Untranslated, layer);
    }

    public void CloseBanner() => CloseModalLayer(bannerLayer);

    /// <summary>Fits <see cref="BundleCacheQuery"/>.</summary>
    private bool ShowDownloadBanner(string address, BundleCacheStatus status, object? state)
    {
        ShowBanner("banner_download", animated: status != BundleCacheStatus.Cached);
        return true;
    }

    /// <param name="middle">Of the text's height.</param>
    private void CreateBannerSprite(bool animated, int textEnd, int middle, LayerId layer)
    {
        if (AppController.Instance?.InterfaceAtlas is not { } atlas) return;
        // A banner that takes the place of another one goes on turning.
        int sprite = atlas.FindSprite(animated ? SpinnerSprites[(int)SpinnerFrame] : SpriteNames.Unpacking);
        CreateSprite(animated ? ElementId.Spinner : ElementId.BannerIcon, textEnd + (animated ? 6 : -4), middle - atlas.GetSpriteHeight(sprite) / 2,
            atlas, sprite, layer: layer);
    }

    private void StepSpinner(UiControl control, SpriteAtlas atlas)
    {
        int before = (int)SpinnerFrame;
        SpinnerFrame += SpinnerFramesPerSecond * Host.Clock.FrameTime;
        if ((int)SpinnerFrame == before) return;
        SpinnerFrame %= SpinnerSprites.Length;
        control.SpriteIndex = atlas.FindSprite(SpinnerSprites[(int)SpinnerFrame]);
    }
}
