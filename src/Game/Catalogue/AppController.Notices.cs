namespace Lockwork.Game.App;

// Reminders, countdowns, badges and tips of the main screens.
public partial class AppController
{
    /// <summary>In engine time; 0 while no item is announced.</summary>
    public float ItemCountdownEnd { get; set; }

    /// <summary>The item that is announced.</summary>
    public string ItemCountdownKey { get; set; } = "";

    /// <summary>For loading screens, in the player's language; null when there are none.</summary>
    public string[]? Tips { get; private set; }
    public int TipIndex { get; private set; }

    /// <summary>After long play: a word about ratings, or about keeping the profile.</summary>
    public void ScheduleReminders() { }

    // Buttons of the header
    public void AddRoomButton() { }
    public void AddModeToggleButton() { }
    public void AddItemCountdownButton() { }
    public void UpdateItemCountdownText() { }

    /// <summary>Puts a number on a button; nothing for 0.</summary>
    public void ShowCountToast(ElementId on, ElementId element, int count, int offset, int mode, float scale) { }

    /// <summary>The pictures in the bar of an item's page light up one after the other.</summary>
    public void StartCardBlink() { }

    public void LoadTips() { }
}
