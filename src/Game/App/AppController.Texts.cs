namespace Lockwork.Game.App;

// What the controller keeps in the player's language.
public partial class AppController
{
    /// <summary>The language has changed: translates anew what is kept.</summary>
    public void RebuildTexts()
    {
        DevConsole.LogPlain("The language is now " + SettingsModule.UiLanguage.GetString());
        Page.ForgetCachedTexts();
        foreach (WeaponModel item in Items.Catalogue?.Values ?? Enumerable.Empty<WeaponModel>()) item.LoadTexts();
        AppLog.RecordCheckpoint(10093);
        foreach (ItemSection section in Items.ItemGroups) section.UpdateCaption();
        SearchPage.ForgetTexts();
        AppLog.RecordCheckpoint(10099);
        Page.LoadTips();
        ModelScene.Instance?.RefreshPartNames();
        AppLog.RecordCheckpoint(10108);
        News.ForgetTexts();
        MainScreen.ResetHeader();
        AppLog.RecordCheckpoint(10120);
    }

    /// <summary>The open screens by name, the current one first.</summary>
    internal void DrawScreenNames()
    {
        Gui.DrawText(new(2, 0, 400, 20), CurrentScreen.ToString(), Palette.Yellow, ControlFlags.Shadow);
        for (int i = History.Count - 1, y = 20; i >= 0; i--, y += 20)
            Gui.DrawText(new(2, y, 400, 20), History[i].ToString(), Palette.Yellow, ControlFlags.Shadow);
    }
}
