namespace Lockwork.Game.App;

// Below the pictures of an item's page: related firearms, pages seen before, the best runs.
public partial class AppController
{
    public List<ItemPageSection> PageSections { get; } = [];
    public ControlFlags SectionTextFlags { get; private set; }

    /// <summary>Returns how many firearms the sections hold together.</summary>
    public int BuildItemSections() => 0;

    public void RefreshPickerLayer() { }

    public void ShowItemStatistics() { }

    /// <summary>For texts that are shown every frame.</summary>
    public string TranslateCached(string key) => UiManager.Instance.Translate(key);

    /// <summary>The language has changed.</summary>
    private void ForgetCachedTexts() { }

    /// <param name="width">0 is as wide as the text.</param>
    public TextBlock? GetCachedTextLayout(string text, ControlFlags flags, int width) => UiManager.Instance.CreateTextBlock(text, flags, width);
}
