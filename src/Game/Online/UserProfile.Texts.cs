namespace Lockwork.Game.Online;

// As the player reads it.
public sealed partial class UserProfile
{
    public string PointsText => Util.FormatPositive(Points);
    public string SecondCounterText => Util.FormatInt(SecondCounter);
    public string ThirdCounterText => Util.FormatInt(ThirdCounter);

    /// <summary>A number by which players and makers can name this account.</summary>
    public string DisplayId => string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{IdGroup + 1}{PlayerId:000000}");

    /// <summary>A line for the header.</summary>
    public string DescriptionText => DisplayName;

    /// <summary>Ways in which this account can be signed in to, the present one first.</summary>
    public List<string> LinkedMethods => [];
}
