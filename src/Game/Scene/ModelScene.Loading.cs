namespace Lockwork.Game.Scene;

// What the loader hands over, before the model's first frame.
public partial class ModelScene
{
    /// <summary>What the model was opened for.</summary>
    public SceneActivity StartActivity { get; set; } = SceneActivity.FreeView;

    public int ItemId { get; set; } = -1;
    public string ModelKey { get; set; } = "";

    // What the item is called, in the player's language.
    public string ItemName { get; set; } = "";
    public string ItemSecondName { get; set; } = "";

    /// <summary>The item was operated before.</summary>
    public bool ItemProgressBit2 { get; set; }

    /// <summary>Where the model's archive is among those that the controller has loaded.</summary>
    public int ArchiveIndex { get; set; }

    /// <summary>Follows every key of the answer that is read here. Two models in one answer are told apart by it.</summary>
    public string VariantSuffix { get; set; } = "";

    /// <summary>Paths of nodes that the animation stretches, a line each.</summary>
    public string? PartListText { get; set; }

    /// <summary>The model's description; one that lies beside the model wins over the server's.</summary>
    private string? DescriptionAsset { get; set; }

    /// <inheritdoc cref="DescriptionAsset"/>
    public string AnswerDescriptionText { get; set; } = "";

    /// <summary>The ink lines of the parts.</summary>
    public byte[]? EdgePackAsset { get; set; }

    /// <summary>What all activities change at the model's nodes.</summary>
    public string? ActivityTextAsset { get; set; }

    /// <summary>What single activities change: timed ones; field strip; operating; taking apart; putting together.</summary>
    public string?[] ActivityScripts { get; } = new string?[5];

    /// <summary>For a comparison: what the model is called on the screen, and its parts that aren't asked about, an id a line.</summary>
    public string ComparisonLabel { get; set; } = "";

    /// <inheritdoc cref="ComparisonLabel"/>
    public string SkipListText { get; set; } = "";
}
