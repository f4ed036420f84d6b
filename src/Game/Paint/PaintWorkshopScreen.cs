namespace Lockwork.Game.Paint;

/// <summary>The screen on which a model is painted; there is none yet.</summary>
public sealed class PaintWorkshopScreen
{
    public ControlSkin? Skin => null;

    /// <summary>It draws or projects: the model and the clocks stand still.</summary>
    public bool IsBusy => false;

    /// <summary>There are designs to choose from.</summary>
    public bool HasJobs => false;

    /// <summary>The published design whose details are open.</summary>
    public GalleryEntry? SelectedEntry => null;

    /// <summary>What the designs are called, and the one that is on.</summary>
    public string[] VariantNames => [];

    /// <inheritdoc cref="VariantNames"/>
    public int CurrentVariant => 0;

    public void ChooseVariant(int index) { }

    /// <summary>Its floating control stays when the others are made anew.</summary>
    public void KeepFloatingControl() { }

    public void BuildHud() { }

    /// <summary>One of the workshop's own windows over the model.</summary>
    public void BuildPopup(SceneScreen screen, string text) { }

    public void OnPointerDown() { }

    /// <summary>The tap is complete.</summary>
    public void PickOnModel() { }

    public void HandleControl(ElementId element, ActivationKind kind, bool flag) { }

    /// <summary>After the scene has heard it too. A non-zero answer objects.</summary>
    public int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg) => 0;

    /// <summary>What was painted on this model before shows again.</summary>
    public void ApplyStoredJob() { }
}
