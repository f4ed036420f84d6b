using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Gui;

// Screen changes behind a fade to black and back. The GUI takes no input meanwhile.
public sealed partial class ScreenRenderer
{
    private const float FadeSeconds = 0.25f;

    /// <summary>Building a screen may take longer than the whole fade, which shall be seen all the same.</summary>
    private const float LongestStep = 0.1f;

    private static DeferredAction? pendingAction;

    /// <summary>The one whose run step is at work right now.</summary>
    private static DeferredAction? runningAction;

    private static Fade fade;
    private static float fadeTime;
    private static bool fadesIn = true;

    private enum Fade
    {
        None,
        Out,
        In,
        /// <summary>Shows what was built, and waits for a release.</summary>
        Held,
    }

    /// <summary>An action waits for its turn, or its screen is still fading in.</summary>
    public static bool IsTransitionActive => pendingAction != null;

    public static bool IsFading => fade != Fade.None;

    /// <summary>An unfinished change is completed at once.</summary>
    /// <param name="fadeIn">False shows the new screen at once and holds it until <see cref="ReleaseTransition"/>.</param>
    public static void StartTransition(DeferredAction? action, bool fadeIn = true, bool playClick = true)
    {
        HurryTransition();
        (pendingAction, fade, fadeTime, fadesIn) = (action, Fade.Out, 0, fadeIn);
        if (UiManager.Running is not { } gui) return;
        gui.Input.InputEnabled = false;
        if (playClick) gui.Sounds.PlayClickSound();
    }

    /// <summary>For who shows another screen at once: an unfinished change would cover it later. The fade goes on.</summary>
    public static void HurryTransition()
    {
        while (pendingAction is { } unfinished)
        {
            pendingAction = null;
            if (unfinished != runningAction) Run(unfinished);
            Finish(unfinished);
        }
    }

    public static void ReleaseTransition()
    {
        fadesIn = true;
        if (fade == Fade.Held) fade = Fade.In;
    }

    private static void EndTransition()
    {
        (pendingAction, fade, fadeTime) = (null, Fade.None, 0);
        if (UiManager.Running is { } gui) gui.Input.InputEnabled = true;
    }

    private static void StepTransition()
    {
        if (fade is not (Fade.Out or Fade.In)) return;
        fadeTime += Math.Min(Util.ClockDelta(), LongestStep);
        float covered = Math.Clamp(fadeTime / FadeSeconds, 0, 1);
        FillRect(new(0, 0, ScreenWidth, ScreenHeight), null, Color.Black with { A = fade == Fade.Out ? covered : 1 - covered });
        if (fadeTime <= FadeSeconds) return;
        if (fade == Fade.Out) BuildBehindFade();
        else CompleteTransition();
    }

    private static void BuildBehindFade()
    {
        fadeTime = 0;
        fade = fadesIn ? Fade.In : Fade.Held;
        if (pendingAction is not { } action) return;
        AppLog.Checkpoint(848);
        runningAction = action;
        // Nobody would release a screen that isn't there.
        if (!Run(action) && fade == Fade.Held) fade = Fade.In;
        runningAction = null;
        AppLog.Checkpoint(850);
    }

    private static void CompleteTransition()
    {
        DeferredAction? action = pendingAction;
        pendingAction = null;
        if (action != null) Finish(action);
        // That may have begun the next change.
        if (fade == Fade.In) EndTransition();
    }

    /// <summary>False when it failed.</summary>
    private static bool Run(DeferredAction action)
    {
        try
        {
            action.RunAction();
            return true;
        }
        catch (Exception e)
        {
            UiManager.Report(854, e);
            return false;
        }
    }

    private static void Finish(DeferredAction action)
    {
        try
        {
            action.FinishAction();
        }
        catch (Exception e)
        {
            UiManager.Report(874, e);
        }
    }

    private static void ForgetTransition() => (pendingAction, runningAction, fade, fadeTime, fadesIn) = (null, null, Fade.None, 0, true);
}
