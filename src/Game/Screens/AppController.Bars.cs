namespace Lockwork.Game.App;

// The bars along the upper and the lower edge of the main screens.
public partial class AppController
{
    /// <summary>The bottom bar is unfolded.</summary>
    public static bool IsSoundOff => BottomBarShown.GetBool();

    private static ConsoleVariable BottomBarShown => DevConsole.RegisterVariable("bottom_bar", ConsoleVariableType.Int, ConsoleVariable.On);

    /// <summary>Builds the bar anew.</summary>
    /// <param name="alpha">0 to 255.</param>
    public void BuildHeaderBar(int alpha = 255, LayerId layer = LayerId.Header) { }

    /// <summary>Builds the bar anew.</summary>
    public void BuildBottomBar() { }

    /// <summary>Builds the header anew, behind the open dialog.</summary>
    public void RefreshHeaderLayers() { }

    /// <summary>The player's name, rank and points have changed.</summary>
    public void RefreshProfileCaption() { }
}
