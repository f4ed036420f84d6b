namespace Lockwork.Game.Model;

// What a part's row says about it.
public sealed partial class ModelPart
{
    /// <summary>Stands for a blank in a row's texts.</summary>
    public const string BlankMark = "_";

    private static readonly Dictionary<char, PartFlags> letters = new()
    {
        ['S'] = PartFlags.GroupOwner, ['N'] = PartFlags.TakeOffCameraRests, ['P'] = PartFlags.TakeOffCameraFollows,
        ['R'] = PartFlags.TakeOffCameraLooks, ['F'] = PartFlags.LetterF, ['n'] = PartFlags.PutOnCameraRests,
        ['p'] = PartFlags.PutOnCameraFollows, ['r'] = PartFlags.PutOnCameraLooks, ['#'] = PartFlags.OwnBranch,
        ['.'] = PartFlags.TakeApartFar, [':'] = PartFlags.TakeApartFarther, [','] = PartFlags.TakeApartNear,
        [';'] = PartFlags.TakeApartNearer, ['`'] = PartFlags.TakeApartNearest, ['^'] = PartFlags.Attached,
        ['C'] = PartFlags.MarksGroup, ['E'] = PartFlags.FollowsParent, ['H'] = PartFlags.GroupMember,
        ['A'] = PartFlags.FramesHighlight, ['c'] = PartFlags.LetterC, ['!'] = PartFlags.AssembleFar,
        ['@'] = PartFlags.AssembleFarther, ['$'] = PartFlags.AssembleNear, ['%'] = PartFlags.AssembleNearer,
        ['&'] = PartFlags.AssembleNearest,
    };

    private static readonly Dictionary<char, PartFlags2> letters2 = new()
    {
        ['m'] = PartFlags2.EvenPace, ['<'] = PartFlags2.FramesAlone, ['>'] = PartFlags2.LetterGreater, [')'] = PartFlags2.EmptyGroup,
        ['X'] = PartFlags2.NotInXray, ['t'] = PartFlags2.LetterT, ['?'] = PartFlags2.LetterQuestion, ['o'] = PartFlags2.LetterO,
        ['*'] = PartFlags2.LetterStar, ['k'] = PartFlags2.Proposable, ['l'] = PartFlags2.FramesOnlyHighlight,
        ['u'] = PartFlags2.SharesXray, ['f'] = PartFlags2.FieldStrip, ['s'] = PartFlags2.DrillStrip,
    };

    private static readonly Dictionary<char, NodeFlags> nodeLetters = new()
    {
        ['I'] = NodeFlags.HiddenWhenLoaded, ['i'] = NodeFlags.HiddenAtRest, ['v'] = NodeFlags.Mark,
        ['g'] = NodeFlags.XrayLayer1, ['x'] = NodeFlags.XrayLayer2, ['y'] = NodeFlags.XrayLayer3, ['z'] = NodeFlags.XrayLayer4,
    };

    /// <summary>Times the usual speed, by digit.</summary>
    private static readonly float[] speeds = [2, 0.2f, 0.4f, 0.6f, 0.8f, 1, 1.2f, 1.4f, 1.6f, 1.8f];

    public int Id { get; private set; }

    /// <summary>Names from below the model down, joined by '|'.</summary>
    public string Path { get; private set; } = "";

    // The frames of the clip in which the part comes off.
    public int StartFrame { get; set; }
    public int EndFrame { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>The part's place among those that are taken off one after the other.</summary>
    public int Order { get; private set; }

    public string FlagText { get; private set; } = "";

    public string Caption { get; private set; } = "";

    /// <summary>The caption in the player's language.</summary>
    public string DisplayName { get; set; } = "";

    // From where the camera looks at the part: two angles of its orbit.
    public float[]? TakeApartViewAngles { get; private set; }
    public float[]? AssembleViewAngles { get; private set; }

    /// <summary>Parts that must be off before this one.</summary>
    public int[]? BlockerIds { get; private set; }

    public int[]? GroupIds { get; private set; }

    /// <summary>Parts to propose when this one is off.</summary>
    public int[]? NextPartIds { get; private set; }

    /// <summary>The part whose sounds are also heard when this one moves; -1 for none.</summary>
    public int SoundSourceId { get; private set; } = -1;

    /// <summary>Shows where the part goes when it is put on.</summary>
    public PartHighlight? Highlight { get; private set; }

    /// <summary>Shows where the part goes when it is taken off.</summary>
    public PartHighlight? SecondHighlight { get; private set; }

    // The same as the ids, once all rows are read.
    public List<ModelPart> BlockingParts { get; } = [];
    public List<ModelPart> GroupParts { get; } = [];

    /// <summary>The parts that this one must let go first.</summary>
    public List<ModelPart> BlockedParts { get; } = [];

    /// <summary>Columns that a short row lacks keep their defaults.</summary>
    /// <param name="columns">The id and all that follows; without the id when the row has a number, which then is the id.</param>
    public void ParseRow(string[] columns, int rowNumber)
    {
        bool numbered = rowNumber > 0;
        Id = numbered ? rowNumber : Util.ParseInt(columns[0]);
        ReadOnlySpan<string> row = numbered ? columns : columns.AsSpan(1);
        Path = row[0];
        NodeName = Util.AfterMarker(Path);
        BlockerIds = Util.ParseIntList(row[1]);
        if (Util.ParseIntList(row[2]) is [var start, var end, ..]) (StartFrame, EndFrame) = (start, end);
        if (row.Length > 3) ParseFlags(FlagText = row[3]);
        if (row.Length > 4) TakeApartViewAngles = ParseAngles(row[4], PartFlags.HasTakeApartAngles);
        if (row.Length > 5) GroupIds = Util.ParseIntList(row[5]);
        if (row.Length > 6 && row[6] != Util.EmptyList)
        {
            Order = Util.ParseInt(row[6]);
            Flags |= PartFlags.HasOrder;
        }
        if (row.Length > 7) AssembleViewAngles = ParseAngles(row[7], PartFlags.HasAssembleAngles);
        if (row.Length > 8) Caption = row[8].Replace(BlankMark, " ");
        if (row.Length > 9) NextPartIds = Util.ParseIntList(row[9]);
        if (row.Length > 10 && Util.TryParseInt(row[10], out int source))
        {
            SoundSourceId = source;
            DevConsole.LogPlain($"{Path} sounds like part {source}");
        }
        Highlight = FindHighlight(ModelNames.OnSuffix);
        SecondHighlight = FindHighlight(ModelNames.OffSuffix);
        ChooseCamera();
    }

    /// <summary>One character for each flag; what means nothing is ignored.</summary>
    private void ParseFlags(string text)
    {
        foreach (char letter in text)
        {
            if (letters.TryGetValue(letter, out PartFlags flag)) Flags |= flag;
            else if (letters2.TryGetValue(letter, out PartFlags2 flag2)) Flags2 |= flag2;
            else if (nodeLetters.TryGetValue(letter, out NodeFlags state)) SetNodeLetter(state);
            else if (char.IsAsciiDigit(letter)) Speed = speeds[letter - '0'];
            else if (letter == 'h') AppLog.LogWarning($"The row of {Object.Name} has the old letter h", Object);
        }
    }

    /// <summary>Once all parts are linked: makes the caption fit to be read, and moves the frames by the description's offset.</summary>
    public void PrepareCaption()
    {
        if (Caption is "" or Util.EmptyList)
            Caption = (Scene.Description.FeatureFlags2 & ModelFeatures2.LeavesPartsUnnamed) != 0 ? "" : NodeName.Replace(BlankMark, " ").Trim();
        Caption = Util.Titleize(Caption, force: true)!;
        if (!HasFrameRange) return;
        StartFrame -= Scene.GetAnimationFrameOffset();
        EndFrame -= Scene.GetAnimationFrameOffset();
    }

    private void SetNodeLetter(NodeFlags state)
    {
        SetStateFlag(state, true);
        Scene.Looks.RegisterXrayLayer(Array.IndexOf(SceneLooks.XrayLayers, state) + 1);
    }

    private float[]? ParseAngles(string text, PartFlags flag)
    {
        if (Util.ParseFloatList(text) is not { Length: 2 } angles) return null;
        Flags |= flag;
        return angles;
    }

    /// <summary>A mesh named after the part, or the same without or with a line in front.</summary>
    private PartHighlight? FindHighlight(string suffix)
    {
        string otherName = NodeName.StartsWith('_') ? NodeName[1..] : BlankMark + NodeName;
        MeshRenderer? mesh = Scene.FindNodeRenderer(NodeName + suffix) ?? Scene.FindNodeRenderer(otherName + suffix);
        if (mesh == null) return null;
        PartHighlight highlight = mesh.Object.Add<PartHighlight>();
        highlight.Part = this;
        return highlight;
    }

    /// <summary>Where the row leaves it open: a part that takes others along is looked at while it comes off.</summary>
    private void ChooseCamera()
    {
        const PartFlags cameras = PartFlags.TakeOffCameraRests | PartFlags.TakeOffCameraFollows | PartFlags.TakeOffCameraLooks;
        if ((Flags & cameras) != 0) return;
        Flags |= PartFlags.DefaultCamera
            | (Object.Children.Count == 0 ? PartFlags.TakeOffCameraRests : PartFlags.TakeOffCameraLooks);
    }
}
