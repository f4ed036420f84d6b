using Lockwork.Engine.Platform;

namespace Lockwork.Game.Online;

/// <summary>Has the game's server started once the first picture is there, and tells how to reach it.</summary>
/// <param name="start">May take its time: it runs on another thread.</param>
public sealed class ServerLink(Func<ServerAccess> start) : Component
{
    // Stored answers and models can only be read with what the server made at its first start.
    private const string SigningTextKey = "server_signing_text", CertificateKey = "server_certificate", FirstServerKey = "first_server";

    /// <summary>Nobody answers there: whoever asks hears the same as from a server that died.</summary>
    private const string Nowhere = "http://127.0.0.1:1";

    /// <summary>Null for a game that was given no server, which stays at its logo.</summary>
    public static ServerLink? Instance { get; private set; }

    /// <summary>Null while the server starts for the first time.</summary>
    public ServerAccess? Access { get; private set; }

    /// <summary>
    /// Ends the names of what the game keeps for one server's players: their logins and files are nobody else's business, and
    /// wait while the game plays elsewhere. Empty for the first server of this device.
    /// </summary>
    public static string Mark => Instance?.mark ?? "";

    private string mark = "";

    /// <summary>The server couldn't be started; <see cref="TryAgain"/> may help.</summary>
    public bool HasFailed { get; private set; }

    public bool IsStarting { get; private set; }

    /// <summary>Starts the server once more if it couldn't be started.</summary>
    public void TryAgain()
    {
        if (HasFailed && !IsStarting) StartTask(Run());
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnStart() => StartTask(Run());

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    private IEnumerable<Wait> Run()
    {
        IsStarting = true;
        yield return Wait.NextFrame;
        Task<ServerAccess> starting = Task.Run(start);
        yield return Wait.Until(() => starting.IsCompleted);
        IsStarting = false;
        HasFailed = !starting.IsCompletedSuccessfully;
        if (HasFailed)
        {
            Host.Log.Warning($"The game's server can't be started: {starting.Exception?.InnerException?.Message}");
            Access ??= new(Nowhere, Util.GetString(SigningTextKey), Util.GetString(CertificateKey));
            TakeMark();
            yield break;
        }
        Access = starting.Result;
        TakeMark();
        Util.SetString(SigningTextKey, Access.SigningText);
        Util.SetString(CertificateKey, Access.Certificate);
    }

    /// <summary>Servers are told apart by their certificates: the game's own has another address at each start.</summary>
    private void TakeMark()
    {
        if (!Util.HasKey(FirstServerKey)) Util.SetString(FirstServerKey, Util.Md5Hex(Util.GetString(CertificateKey, Access!.Certificate)));
        string server = Util.Md5Hex(Access!.Certificate);
        mark = server == Util.GetString(FirstServerKey) ? "" : " " + server;
    }
}
