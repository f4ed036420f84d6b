using Lockwork.Engine.Scenes;
using Lockwork.Game.Foundation;

namespace Lockwork.Game.Gui;

/// <summary>What screens need of the application's controller: which one is shown, and the way back.</summary>
public abstract partial class AppControllerBase : Component
{
    /// <summary>The version that servers are told.</summary>
    public const string AppVersion = "1.0";

    public override int StepOrder => StepOrders.Controller;

    public ScreenId CurrentScreen { get; private set; }

    public string CurrentScreenText => throw new NotImplementedException();

    /// <summary>Counts down on the item page.</summary>
    public float ScreenCountdown { get; protected set; } = 1;

    public int ItemPageVisits { get; private set; }

    /// <param name="force">Builds the screen anew even when it is shown already.</param>
    public void ShowScreen(ScreenId screen, string text1 = "", string text2 = "", bool force = false) => throw new NotImplementedException();

    /// <summary>Shows a screen from which <see cref="Back"/> leads here again.</summary>
    public void PushScreen(ScreenId screen, string text = "") => throw new NotImplementedException();

    /// <summary>Returns the screen shown afterwards.</summary>
    public ScreenId Back() => throw new NotImplementedException();

    /// <summary>Steps back without showing anything.</summary>
    public ScreenId PopScreen() => throw new NotImplementedException();
    public ScreenId PeekScreen() => throw new NotImplementedException();
    public bool IsScreenInHistory(ScreenId screen) => throw new NotImplementedException();
    public void ReplaceInHistory(ScreenId old, ScreenId by) => throw new NotImplementedException();
    public void LogScreenHistory() => throw new NotImplementedException();

    public void ShowScreenWithTransition(ScreenId screen, string text1 = "", string text2 = "", bool force = false) =>
        throw new NotImplementedException();
    public void PushScreenWithTransition(ScreenId screen, string text = "") => throw new NotImplementedException();
    public void BackWithTransition() => throw new NotImplementedException();

    /// <summary>Returns the width to leave free for it.</summary>
    public int CreateBackButton(int x, int y, uint layer, float alpha) => throw new NotImplementedException();

    public virtual string TranslateText(string key) => key;
    public virtual bool IsDeveloperMode() => false;

    /// <summary>Makes the controls of a screen.</summary>
    protected virtual void BuildScreen(ScreenId screen, string text1, string text2) { }

    /// <summary>Something went wrong at the place that the code names.</summary>
    public virtual void ReportError(int code, string text)
    {
        string line = $"Error {code}: {text}";
        DevConsole.PrintForced(line);
        AppLog.LogError(line);
    }
}
