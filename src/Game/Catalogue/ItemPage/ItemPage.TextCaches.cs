using System.Runtime.InteropServices;

namespace Lockwork.Game.Catalogue;

// Texts with the chosen item's name in them, and those that are shown in every frame: translated and laid out once.
public sealed partial class ItemPage
{
    /// <summary>Stands in a text for the current item's name.</summary>
    internal const string ItemPlace = "{item}";

    private readonly Dictionary<string, string> translations = [];
    private readonly Dictionary<(string Text, ControlFlags Flags, int Width), TextBlock?> layouts = [];

    public string TranslateCached(string key)
    {
        ref string? text = ref CollectionsMarshal.GetValueRefOrAddDefault(translations, key, out bool known);
        return known ? text! : text = UiManager.Instance.Translate(key);
    }

    /// <param name="width">0 is as wide as the text.</param>
    public TextBlock? GetCachedTextLayout(string text, ControlFlags flags, int width)
    {
        ref TextBlock? block = ref CollectionsMarshal.GetValueRefOrAddDefault(layouts, (text, flags, width), out bool known);
        return known ? block : block = UiManager.Instance.CreateTextBlock(text, flags, width);
    }

    /// <summary>After a change of language.</summary>
    public void ForgetCachedTexts()
    {
        translations.Clear();
        layouts.Clear();
    }
}
