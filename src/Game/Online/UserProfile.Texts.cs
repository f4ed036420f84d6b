using System.Globalization;

namespace Lockwork.Game.Online;

// As the player reads it.
public sealed partial class UserProfile
{
    /// <summary>Narrower headers have room for the name alone.</summary>
    private const int WholeLineWidth = 600;

    public string PointsText => Util.FormatPositive(Points);
    public string SecondCounterText => Util.FormatInt(SecondCounter);
    public string ThirdCounterText => Util.FormatInt(ThirdCounter);

    /// <summary>Empty while the rank isn't known.</summary>
    public string RankName => Rank < 0 ? "" : UiManager.Instance.Translate(string.Create(CultureInfo.InvariantCulture, $"rank_{Rank}"));

    /// <summary>A number by which players and makers can name this account.</summary>
    public string DisplayId => string.Create(CultureInfo.InvariantCulture, $"{IdGroup + 1}{PlayerId:000000}");

    /// <summary>A line for the header, its parts between '|': see <see cref="ScreenBars.DrawSplitCaption"/>.</summary>
    public string DescriptionText
    {
        get
        {
            string line = UiManager.Instance.Translate("player_line");
            if (ScreenRenderer.ScreenWidth < WholeLineWidth) line = line.Split('|')[0].Trim();
            return Util.FormatText(line, DisplayName, PointsText, ThirdCounterText, SecondCounterText, CompletionText, RankName);
        }
    }

    /// <summary>Ways in which this account can be signed in to, the present one first.</summary>
    public List<string> LinkedMethods
    {
        get
        {
            List<string> methods = [];
            if (HasOwnAccount) methods.Add(SignInMethods.Account);
            for (int i = 0; i < LinkedIds.Length; i++)
                if (LinkedIds[i].Length > 0 && LinkedIds[i] != Keys.None) methods.Add(GameDefs.PlatformList[i].Platform.TrimStart('-'));
            string present = PlatformServices.Instance is { } services ? services.Code : HasFlagG ? SignInMethods.Guest : SignInMethods.Account;
            methods.Remove(present);
            methods.Insert(0, present);
            return methods;
        }
    }

    /// <summary>Tells the server who of the platform's friends plays too; its answer brings them as a list.</summary>
    public void SendFriendsUpdate(IReadOnlyList<FriendEntry> friends) =>
        AppController.Instance?.Server.PostServerRequest(ServerRequestKind.FriendsUpdate,
            (Keys.Id, string.Join(',', friends.Select(friend => friend.FriendId))),
            (Keys.Name, string.Join(',', friends.Select(friend => friend.FriendName.Replace(';', '_')))));
}
