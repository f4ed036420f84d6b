using Lockwork.Engine.Platform;

namespace Lockwork.Game.Paint;

/// <summary>Divides painting among frames, and tells the player of it when it takes long.</summary>
/// <param name="patience">So many seconds nobody needs to be told that something is going on.</param>
internal sealed class PaintingPace(double patience)
{
    /// <summary>So much work fits into a frame, and into one that takes long anyway.</summary>
    private const double FrameWork = 0.008, MostFrameWork = 0.1;

    private readonly double begun = Host.Clock.RealTime;
    private double frameBegun, work;
    private bool told;

    /// <param name="many">What comes from several cores at once may fill the first frame.</param>
    public void Begin(bool many) => (frameBegun, work) = (Host.Clock.RealTime, many ? patience : FrameWork);

    public bool IsFrameFull => Host.Clock.RealTime - frameBegun >= work;

    /// <summary>Until the next frame, which gets as much work as the game leaves it time for.</summary>
    public IEnumerable<Wait> Rest(string zone, float percent)
    {
        if (!told && Host.Clock.RealTime - begun > patience)
        {
            told = true;
            UiManager.Instance.ShowProgressPopup("paint_painting", zone, "cancel", ElementId.CancelRepaint);
        }
        if (told) UiManager.Instance.SetProgress(percent);
        double waited = Host.Clock.RealTime;
        yield return Wait.NextFrame;
        frameBegun = Host.Clock.RealTime;
        work = Math.Clamp(frameBegun - waited, FrameWork, MostFrameWork);
    }

    public void End()
    {
        if (told) UiManager.Instance.ClosePopup(force: true);
    }
}
