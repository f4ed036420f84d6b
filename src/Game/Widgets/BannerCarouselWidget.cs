namespace Lockwork.Game.Widgets;

/// <summary>The pictures of an item's page.</summary>
public sealed class BannerCarouselWidget : UiWidget
{
    public static void ResetState() { }
}
