using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Lockwork.Content.Modelling;
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Models;

/// <summary>One firearm of the game, and all that belongs to its model. Each thing is made when it is first asked for, and once.</summary>
public sealed partial class FirearmModel
{
    private const int FrameRate = 25;

    private readonly string name;
    private readonly Lazy<Firearm> firearm;
    private readonly Lazy<Skin[]> skins;

    /// <param name="builder">Its folder is called like it.</param>
    public FirearmModel(Type builder)
    {
        name = builder.Name;
        Key = KeyOf(builder);
        firearm = new(() => (Firearm)Activator.CreateInstance(builder)!);
        skins = new(() => Skinning.Paint(Root));
    }

    /// <summary>Names its files and its item: service_pistol for ServicePistol.</summary>
    public string Key { get; }

    /// <summary>The assembled firearm. Its meshes have their places in the pictures once <see cref="Skins"/> was asked for.</summary>
    public Part Root => firearm.Value.Root;

    /// <summary>Its materials with their pictures.</summary>
    public Skin[] Skins => skins.Value;

    /// <summary>What can come off, and in which order.</summary>
    public string Rows => firearm.Value.Rows ?? Read("rows.txt");

    /// <summary>
    /// How it is operated, and what happens as its parts move. A line that ends in "2..7" stands for one with each of these
    /// numbers in place of its stars, and "#slide+7" for the seventh frame after the slide begins to come off.
    /// </summary>
    public string Description => RepeatedLine().Replace(Read("description.txt"), line =>
    {
        int from = int.Parse(line.Groups["from"].ValueSpan, CultureInfo.InvariantCulture), to = int.Parse(line.Groups["to"].ValueSpan, CultureInfo.InvariantCulture);
        return string.Join('\n', Enumerable.Range(from, to - from + 1).Select(number => line.Groups["text"].Value.Replace("*", number.ToString(CultureInfo.InvariantCulture))));
    });

    /// <summary>The sounds that its rules play.</summary>
    public string[] Sounds => [.. SoundRule().Matches(Description).Select(rule => rule.Groups["name"].Value).Distinct()];

    /// <summary>Paths of the springs and whatever else changes its length, one a line.</summary>
    public string StretchedNodes => string.Join('\n', Root.Tree.Where(part => part.Keys.Values.Any(pose => pose.Length != 1)).Select(part => part.Path));

    /// <summary>Another text whenever something changes that this firearm is made from.</summary>
    public string Sources => Content.Sources.Digest("Modelling", "Models/Fittings", "Models/Firearm.cs", "Models/FirearmModel.cs", "Models/Skinning.cs",
        $"Models/{name}/*.cs", $"Models/{name}/description.txt", $"Models/{name}/rows.txt", "../Game/Foundation/Shared/ModelNames.cs");

    /// <summary>Names of the texts in its folder.</summary>
    public IEnumerable<string> Texts => ShippedTexts.Names.Where(text => text.StartsWith(Folder, StringComparison.Ordinal)).Select(text => text[Folder.Length..]).Order(StringComparer.Ordinal);

    private string Folder => $"firearms/{name}/";

    public static string KeyOf(Type builder) => Capital().Replace(builder.Name, letter => (letter.Index > 0 ? "_" : "") + char.ToLowerInvariant(letter.Value[0]));

    public string Read(string text) => Encoding.UTF8.GetString(ShippedTexts.Read(Folder + text));

    public void Write(OutputFolder folder)
    {
        string path = ModelNames.Folder + Key;
        int frames = (int)Root.Tree.Where(part => part.Keys.Count > 0).Max(part => part.Keys.Last().Key);
        folder.Write(path + ".glb", new GlbWriter(ModelNames.Clip, FrameRate, frames).Write(Root, Skins));
        folder.Write(path + ModelNames.EdgesSuffix + ".bytes", EdgePack.Write([.. Root.Tree.Where(part => part.Mesh is { Lines.Count: > 0 })]));
        folder.Write(path + ModelNames.RowsSuffix + ".txt", Rows);
        folder.Write(path + ModelNames.DescriptionSuffix + ".txt", PartFrame().Replace(Description, frame =>
            (firearm.Value[frame.Groups["part"].Value].Start + int.Parse(frame.Groups["after"].ValueSpan, CultureInfo.InvariantCulture)).ToString(CultureInfo.InvariantCulture)));
        folder.Write(path + ModelNames.StretchedSuffix + ".txt", StretchedNodes);
    }

    [GeneratedRegex("[A-Z]")]
    private static partial Regex Capital();

    [GeneratedRegex(@"^(?<text>.*) (?<from>\d+)\.\.(?<to>\d+)$", RegexOptions.Multiline)]
    private static partial Regex RepeatedLine();

    [GeneratedRegex(@"(?<=^#)(?<part>[a-z]\w*)\+(?<after>\d+)", RegexOptions.Multiline)]
    private static partial Regex PartFrame();

    [GeneratedRegex(@"^#[\w+]+ = (sound|soundfwd|soundback|shot|shotquiet|clickfwd|clickback) (?<name>\w+)", RegexOptions.Multiline)]
    private static partial Regex SoundRule();
}
