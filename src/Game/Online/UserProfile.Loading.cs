namespace Lockwork.Game.Online;

// Out of the server's answers.
public sealed partial class UserProfile
{
    public void Load(KeyValueArg answer) => LoadedAt = Util.UnixTimeNow();

    public void LoadFlags(KeyValueArg answer) { }

    /// <summary>Whether the rank is another than before.</summary>
    public bool LoadRank(KeyValueArg answer) => false;

    public void LoadCounters(KeyValueArg answer) { }

    public void LoadPairs(KeyValueArg answer) { }

    public void LoadFriendList(KeyValueArg answer) { }

    public void LoadExtraNumbers(KeyValueArg answer) { }
}
