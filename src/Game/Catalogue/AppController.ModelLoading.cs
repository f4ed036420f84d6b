namespace Lockwork.Game.App;

// From the click on a view to the model.
public partial class AppController
{
    /// <summary>A comparison may ask about so many parts.</summary>
    public ProtectedInt ComparisonPartLimit { get; private set; } = new(MostComparedParts);

    /// <summary>The next comparison asks about all.</summary>
    public bool ComparisonNoLimitOnce { get; set; }

    private const int MostComparedParts = 999;

    /// <summary>The item whose model is open, or on its way.</summary>
    public WeaponModel? ModelItem { get; set; }

    /// <summary>What the player wants to do with it.</summary>
    public SceneActivity OpenActivity { get; set; }

    /// <summary>What is performed while the player watches.</summary>
    public SceneActivity OpenChallengeKind { get; set; }

    /// <summary>What the server said when the open model was asked for; null before the first.</summary>
    public KeyValueArg? OpenItemAnswer { get; set; }

    /// <summary>When it said so, in Unix seconds.</summary>
    public int OpenItemValue { get; set; }

    /// <summary>Not empty when the model needs the pictures for painting.</summary>
    public string OpenItemImageKey { get; private set; } = "";
    public bool OpenItemFlag { get; private set; }

    /// <summary>Goes back to the server with what is done with the model.</summary>
    public ProtectedString OpenItemStamp { get; set; } = new("");

    /// <summary>In seconds of the program's clock.</summary>
    public double ModelOpenedAt { get; private set; }

    /// <summary>Asks the server for a model.</summary>
    /// <param name="element">The control that asked, or None.</param>
    /// <param name="watch">The scene performs the activity by itself.</param>
    /// <param name="spinning">The variant of it in which the model turns.</param>
    public void DownloadItem(ElementId element, string key, SceneActivity activity, bool watch = false, bool spinning = false) { }

    /// <summary>The buttons of those activities that can be watched.</summary>
    public void DownloadItemVariant(ElementId element) { }

    public void ApplyOpenItemResponse(KeyValueArg answer) { }

    /// <summary>The answer to a comparison has come: loads both models.</summary>
    public void StartComparison(KeyValueArg answer) { }
}
