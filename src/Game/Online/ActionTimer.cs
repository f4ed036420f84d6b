using System.Globalization;

namespace Lockwork.Game.Online;

/// <summary>Tells the server how long something took, once somebody is signed in.</summary>
public sealed class ActionTimer
{
    /// <summary>Unix seconds; below 0 once the time was told.</summary>
    private double startedAt = Util.UnixTimeNow();

    public ActionTimer(string name)
    {
        Name = name;
        if (Listener is { } controller) controller.Server.PostServerRequest(ServerRequestKind.ActionStarted, (Keys.Name, Name));
    }

    private string Name { get; }

    private static AppController? Listener => AppController.Instance is { Server.HasSession: true } controller ? controller : null;

    /// <summary>May be called again as long as nobody was signed in.</summary>
    public void Finish()
    {
        if (startedAt < 0 || Listener is not { } controller) return;
        string seconds = ((float)(Util.UnixTimeNow() - startedAt)).ToString(CultureInfo.InvariantCulture);
        controller.Server.PostServerRequest(ServerRequestKind.ActionFinished, (Keys.Name, Name), (Keys.Seconds, seconds));
        startedAt = -1;
    }
}
