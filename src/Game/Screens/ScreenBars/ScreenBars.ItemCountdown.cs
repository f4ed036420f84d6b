using System.Globalization;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Screens;

// The header's button that counts down to an announced item.
public sealed partial class ScreenBars
{
    private const string UnitGap = "  ";

    /// <summary>What the countdown shows: minutes, or seconds in its last hour; -1 until it shows something.</summary>
    private int shownCountdown = -1;

    /// <summary>In engine time; 0 while no item is announced.</summary>
    private float ItemCountdownEnd { get; set; }

    /// <summary>The item that is announced.</summary>
    private string ItemCountdownKey { get; set; } = "";

    /// <summary>A login tells which item comes next, if any does.</summary>
    internal void TakeNextItem(KeyValueArg answer)
    {
        ItemCountdownKey = answer.GetString(Keys.NextItem);
        ItemCountdownEnd = ItemCountdownKey.Length > 0 ? (float)Host.Clock.Time + answer.GetInt(Keys.NextItemIn) : 0;
    }

    private void AddItemCountdownButton()
    {
        if (app.OfflineMode || ItemCountdownEnd == 0) return;
        if (ItemCountdownKey.Length > 0)
        {
            bool isThere = app.Items.FindItemByName(ItemCountdownKey) is { IsHidden: false };
            ItemCountdownKey = "";
            if (isThere)
            {
                ItemCountdownEnd = 0;
                return;
            }
        }
        // The button is made as wide as its longest text.
        const double longestWait = 99 * 86_400;
        bool waits = ItemCountdownEnd > Host.Clock.Time;
        shownCountdown = -1;
        if (waits) AddHeaderButton(ElementId.ItemCountdown, UiManager.Finished(CountdownText(longestWait)), Gui.TranslucentAmberSkin);
        else AddHeaderButton(ElementId.ItemCountdown, "header_item_ready", Gui.GreenButtonSkin);
        UpdateItemCountdownText();
    }

    /// <summary>Called in each frame; the text changes once a minute, and in the last hour once a second.</summary>
    public void UpdateItemCountdownText()
    {
        if (app.CurrentScreen == ScreenId.Scene || ItemCountdownEnd == 0) return;
        double left = Math.Max(0, ItemCountdownEnd - Host.Clock.Time);
        int shows = left == 0 ? 0 : left >= 3660 ? 3660 + (int)(left / 60) : 1 + (int)left;
        if (shows == shownCountdown || Gui.FindControl(ElementId.ItemCountdown) is not { } button) return;
        shownCountdown = shows;
        button.SetText(left > 0 ? CountdownText(left) : Gui.Translate("header_item_ready"));
        if (left == 0) button.Skin = Gui.GreenButtonSkin;
    }

    private static string CountdownText(double seconds)
    {
        Util.SplitSeconds(seconds, out int days, out int hours, out int minutes, out int rest, out _);
        (int large, int small) = hours > 0 || days > 0 ? (hours, minutes) : (minutes, rest);
        string time = string.Create(CultureInfo.InvariantCulture, $"{large:00}:{small:00}");
        if (days > 0) time = $"{Util.FormatText(Gui.Translate("header_days"), days)} {time}";
        return Gui.Translate("header_item_coming") + UnitGap + time;
    }

    /// <summary>Until an announced item comes; then the game has to start again to show it.</summary>
    private void ShowItemCountdown(ScreenRow row)
    {
        bool waits = ItemCountdownEnd > Host.Clock.Time;
        Gui.ShowSpriteDialog(waits ? 0 : 1, 0, row.TitleKey, waits ? row.TextFor(default) : "item_countdown_over",
            app.IconGridAtlas, (int)row.Icon!, waits ? ["ok"] : ["ok", "quit"], green: waits ? 0 : 1);
    }

    /// <summary>Days, hours, minutes and seconds.</summary>
    private object?[] CountdownParts()
    {
        Util.SplitSeconds(Math.Max(0, ItemCountdownEnd - Host.Clock.Time), out int days, out int hours, out int minutes, out int seconds, out _);
        return [days, hours, minutes, seconds];
    }
}
