namespace Lockwork.Game.App;

// What the dialogs show beside their own words. Whoever opens one fills it in first.
public partial class AppController
{
    public string DialogText { get; set; } = "";
    public string SpriteDialogText { get; set; } = "";

    /// <summary>The newest version that there is; empty while nobody knows.</summary>
    public string NewestVersion { get; set; } = "";

    // What was typed into the form for a new account, or for keeping a guest's profile.
    public string AccountFieldA { get; set; } = "";
    public string AccountFieldB { get; set; } = "";

    /// <summary>The player has read what the form says about the account.</summary>
    public bool AccountConsent { get; set; }

    /// <summary>Whether the form is filled in; if not, a screen over it says what is missing.</summary>
    public bool ValidateAccountForm() => false;

    /// <summary>How keeping a guest's profile went.</summary>
    public string AccountStatus { get; set; } = "";

    /// <summary>The account that waits to be confirmed.</summary>
    public string PendingAccountText { get; set; } = "";

    /// <summary>The item whose notice is shown next.</summary>
    public WeaponModel? NoticeItem { get; set; }

    /// <summary>The statistic of the selected item that is explained.</summary>
    public int StatRow { get; set; }

    /// <summary>Added to a statistic's icon.</summary>
    public int StatIconBase { get; set; }

    /// <summary>How often one was explained.</summary>
    public int StatViews { get; set; }

    /// <summary>The pictures of what a run has earned, a sprite for each atlas.</summary>
    public List<SpriteAtlas> RewardAtlases { get; } = [];
    public List<int> RewardSprites { get; } = [];
    public bool RewardHighlight { get; set; }

    /// <summary>From 1 on: how many days in a row the player has come.</summary>
    public int WeekDay { get; set; }

    /// <summary>What each of the seven days gives.</summary>
    public int[] WeekValues { get; set; } = new int[7];
}
