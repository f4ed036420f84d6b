namespace Lockwork.Game.Model;

/// <summary>Something that the firearm does in the hand: a range of frames, and the nodes that move in it.</summary>
public sealed class ModelAction
{
    public const int MostVariants = 8;

    /// <summary>A state that counts as tried from the start.</summary>
    public const int Preset = 2;

    /// <summary>The key of its line in the description, which is also the key of its rules.</summary>
    public string Name { get; set; } = "";

    public int StartFrame { get; set; }
    public int EndFrame { get; set; }

    /// <summary>Frames a second.</summary>
    public float Rate { get; set; }

    /// <summary>Above 0 it sets the speed of the cycle that follows.</summary>
    public float Weight { get; set; }

    /// <summary>The run stops here until somebody lets it go on; -1 for nowhere.</summary>
    public int ExtraFrame { get; set; } = -1;

    /// <summary>A second range, -1 when there is none.</summary>
    public int SubStart { get; set; } = -1;

    /// <inheritdoc cref="SubStart"/>
    public int SubEnd { get; set; } = -1;

    /// <summary>Which of <c>GameDefs.Features</c> it switches; -1 for none.</summary>
    public int Role { get; set; } = -1;

    public ActionFlags Flags { get; set; }

    /// <summary>It can't be switched while one of these bits of the scene's features is on.</summary>
    public uint Flags2 { get; set; }

    /// <summary>When not 0 it needs one of these bits on, which then can't be switched.</summary>
    public uint Flags3 { get; set; }

    /// <summary>Null moves the whole model.</summary>
    public SceneObject[]? Nodes { get; set; }

    public string? Text { get; set; }
    public string[]? Captions { get; set; }

    /// <summary>The firearm lacks the feature that it switches.</summary>
    public bool Disabled { get; set; }

    /// <summary>Stands in for an action that the description leaves out.</summary>
    public bool IsCopy { get; set; }

    // Variants: the first 0 among the ids ends them.

    /// <summary>The description lists ids.</summary>
    public bool HasVariantA { get; set; }

    /// <summary>It gives a pair.</summary>
    public bool HasVariantB { get; set; }
    public int[] VariantIds { get; private set; } = new int[MostVariants];
    public int[] VariantValues { get; private set; } = new int[MostVariants];
    public int[] VariantList { get; private set; } = new int[MostVariants];
    public int[] Pair { get; } = [-1, -1];

    // The scene's own.
    public int PlayCount { get; set; }
    public int StateCounter { get; set; }
    public ModelAction? LinkedAction { get; set; }
    public bool Linked { get; set; }

    /// <summary>What the player has tried of it: 0 not yet, 1 done, <see cref="Preset"/>. Null when there is nothing to try.</summary>
    public int[]? States { get; set; }

    public bool HasFrameRange => StartFrame != EndFrame;

    public int FrameCount => EndFrame - StartFrame;

    public int CountVariants()
    {
        int end = Array.IndexOf(VariantIds, 0);
        return end < 0 ? VariantIds.Length : end;
    }

    /// <summary>In the player's language; null when the variant has none.</summary>
    public string? GetVariantCaption(int index) => Captions is { } captions && index < captions.Length
        ? UiManager.Instance.Translate(captions[index].Replace(ModelPart.BlankMark, " "))
        : null;

    /// <param name="fallback">Its name stands in for a caption that is missing.</param>
    public string GetVariantCaption(int index, ElementId fallback) => GetVariantCaption(index) ?? GameDefs.ElementName(fallback);

    /// <summary>The lists stay shared.</summary>
    public void CopyFrom(ModelAction other)
    {
        (Name, StartFrame, EndFrame, SubStart, SubEnd) = (other.Name, other.StartFrame, other.EndFrame, other.SubStart, other.SubEnd);
        (Rate, Weight, Nodes, IsCopy) = (other.Rate, other.Weight, other.Nodes, other.IsCopy);
        (HasVariantA, HasVariantB) = (other.HasVariantA, other.HasVariantB);
        (Flags, Flags2, Flags3) = (other.Flags, other.Flags2, other.Flags3);
        (VariantIds, VariantValues, VariantList) = (other.VariantIds, other.VariantValues, other.VariantList);
    }

    public void ClearLinks() => (LinkedAction, Linked) = (null, false);

    public void ClearFrames() => (StartFrame, EndFrame, Rate) = (0, 0, 0);
}

/// <summary>Forms of one and the same action, for the states in which the firearm can be.</summary>
public sealed class ModelActionGroup(Func<string, ModelAction?> find, string[] keys)
{
    /// <summary>From 1 on; null where the description has none.</summary>
    public ModelAction? this[int slot] => slot <= keys.Length ? find(keys[slot - 1]) : null;

    public bool IsValid => this[1]?.HasFrameRange == true;
}
