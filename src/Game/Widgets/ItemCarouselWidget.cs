namespace Lockwork.Game.Widgets;

/// <summary>Firearms to choose from, one at a time.</summary>
public sealed class ItemCarouselWidget : UiWidget
{
    public static void ShowPrevious() { }
    public static void ShowNext() { }
}
