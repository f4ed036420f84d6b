namespace Lockwork.Game.Online;

// Where the game's server is.
public sealed partial class ServerTalk
{
    private const string ServerAddressKey = "server_address";
    private const string SchemeSeparator = "://";

    private string serverBaseUrl = "";

    /// <summary>For developers: "http" or "https" to reach the server in the other way.</summary>
    private static ConsoleVariable ServerSchemeOverride => DevConsole.RegisterVariable("server_scheme", ConsoleVariableType.Text, "");

    /// <summary>With its scheme, without a slash at the end; empty in a game without a server.</summary>
    public string GetServerBaseUrl()
    {
        if (ServerLink.Instance?.Access is not { } access) return "";
        if (serverBaseUrl.Length == 0) serverBaseUrl = Util.GetString(ServerAddressKey);
        // The game's own server has another port at each start.
        if (!IsSameServer(serverBaseUrl, access.Address))
        {
            DevConsole.LogPlain("The server is at " + access.Address);
            serverBaseUrl = access.Address;
        }
        string scheme = ServerSchemeOverride.GetString();
        if (Array.IndexOf(Words.UrlSchemes, scheme) <= 0) return serverBaseUrl;
        string address = scheme + serverBaseUrl[serverBaseUrl.IndexOf(SchemeSeparator, StringComparison.Ordinal)..];
        // What signs a player in leaves this machine only encrypted.
        return Util.UrlSchemeOf(address) == UrlSchemeKind.Plain && !new Uri(address).IsLoopback ? serverBaseUrl : address;
    }

    /// <summary>
    /// Goes where an answer leads, which may be another path of the same server: requests carry what signs the player in.
    /// False when it is another server, or the path where the game is already.
    /// </summary>
    public bool SetServerBaseUrl(string address)
    {
        string now = GetServerBaseUrl();
        if (Util.UrlSchemeOf(address) == UrlSchemeKind.None) address = GameDefs.UrlSchemeText(Util.UrlSchemeOf(now)) + SchemeSeparator + address;
        address = address.TrimEnd('/');
        if (address == now || !IsSameServer(address, now))
        {
            DevConsole.LogPlain("The server leads to an address that isn't its own: " + address);
            return false;
        }
        DevConsole.LogPlain("The server is now at " + address);
        serverBaseUrl = address;
        Util.SetString(ServerAddressKey, address);
        return true;
    }

    /// <summary>By scheme, host and port.</summary>
    private static bool IsSameServer(string a, string b) =>
        Uri.TryCreate(a, UriKind.Absolute, out Uri? left) && Uri.TryCreate(b, UriKind.Absolute, out Uri? right)
        && Uri.Compare(left, right, UriComponents.SchemeAndServer, UriFormat.SafeUnescaped, StringComparison.OrdinalIgnoreCase) == 0;
}
