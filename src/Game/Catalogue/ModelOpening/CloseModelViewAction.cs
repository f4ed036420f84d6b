namespace Lockwork.Game.Catalogue;

/// <summary>Closes an open model behind the fade of a screen change. Results that come meanwhile show their window afterwards.</summary>
public sealed class CloseModelViewAction : ScreenAction
{
    public CloseModelViewAction()
    {
        IsBusy = true;
        PendingScreen = ScreenId.None;
    }

    public static bool IsBusy { get; private set; }

    /// <summary>The last one that asked wins.</summary>
    public static ScreenId PendingScreen { get; set; }

    public override void RunAction()
    {
        try
        {
            Controller.Models.CloseModelView();
        }
        finally
        {
            IsBusy = false;
        }
        if (PendingScreen != ScreenId.None) Controller.PushScreen(PendingScreen);
    }

    internal static new void Reset() => (IsBusy, PendingScreen) = (false, ScreenId.None);
}
