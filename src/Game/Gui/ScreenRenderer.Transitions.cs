namespace Lockwork.Game.Gui;

// Screen changes behind a fade to black and back. The GUI takes no input meanwhile.
public sealed partial class ScreenRenderer
{
    /// <summary>An action waits for its turn, or its screen is still fading in.</summary>
    public static bool IsTransitionActive => throw new NotImplementedException();

    public static bool IsFading => throw new NotImplementedException();

    /// <param name="fadeIn">False holds the covered screen until <see cref="ReleaseTransition"/>.</param>
    public static void StartTransition(DeferredAction? action, bool fadeIn = true, bool playClick = true) =>
        throw new NotImplementedException();

    public static void ReleaseTransition() => throw new NotImplementedException();

    public static void EndTransition() => throw new NotImplementedException();
}
