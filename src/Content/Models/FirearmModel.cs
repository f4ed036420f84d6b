using System.Text;
using Lockwork.Content.Modelling;
using Lockwork.Content.Sounds;
using Lockwork.Game.Foundation;

namespace Lockwork.Content.Models;

/// <summary>One firearm of the game, and all that belongs to its model. Each thing is made when it is first asked for, and once.</summary>
public sealed class FirearmModel
{
    private const int FrameRate = 25;
    private const string DescriptionFile = "description.txt";

    private readonly string name;
    private readonly Lazy<Firearm> firearm;
    private readonly Lazy<Skin[]> skins;

    /// <param name="builder">Its folder is called like it.</param>
    public FirearmModel(Type builder)
    {
        name = builder.Name;
        Key = WrittenText.WordOf(name);
        firearm = new(() => (Firearm)Activator.CreateInstance(builder)!);
        skins = new(() => Skinning.Paint(Root));
    }

    /// <summary>Names its files and its item: service_pistol for ServicePistol.</summary>
    public string Key { get; }

    /// <summary>The assembled firearm. Its meshes have their places in the pictures once <see cref="Skins"/> was asked for.</summary>
    private Part Root => firearm.Value.Root;

    /// <summary>Its materials with their pictures.</summary>
    private Skin[] Skins => skins.Value;

    /// <summary>What can come off, and in which order.</summary>
    private string Rows
    {
        get
        {
            try
            {
                return firearm.Value.Rows;
            }
            catch (InvalidDataException fault)
            {
                throw new InvalidDataException(name + WrittenText.Error + fault.Message);
            }
        }
    }

    /// <summary>How it is operated, and what happens as its parts move.</summary>
    private string Description => DescriptionText.Translate(Written(DescriptionFile),
        Root.Tree.GroupBy(part => part.Name).ToDictionary(same => same.Key, same => same.Max(part => part.Start)), FirearmSounds.All.Keys);

    /// <summary>Paths of the springs and whatever else changes its length, one a line.</summary>
    private string StretchedNodes => string.Join('\n', Root.Tree.Where(part => part.Keys.Values.Any(pose => pose.Length != 1)).Select(part => part.Path));

    /// <summary>Another text whenever something changes that its model is made from.</summary>
    public string Sources => Content.Sources.Digest("Modelling", "Models/Fittings", "Models/Firearm.cs", "Models/FirearmModel.cs", "Models/Skinning.cs", $"Models/{name}/*.cs",
        "../Game/Foundation/Shared/ModelNames.cs");

    /// <summary>Names of the texts in its folder.</summary>
    public IEnumerable<string> Texts =>
        ShippedTexts.Names.Where(text => text.StartsWith(Folder, StringComparison.Ordinal)).Select(text => text[Folder.Length..]).Order(StringComparer.Ordinal);

    private string Folder => $"firearms/{name}/";

    public string Read(string text) => Encoding.UTF8.GetString(ShippedTexts.Read(Folder + text));

    /// <summary>One whose faults are told with their lines.</summary>
    public WrittenText Written(string file) => new(Content.Sources.PathOf($"Models/{name}/{file}"), Read(file));

    public void Write(OutputFolder folder)
    {
        string path = ModelNames.Folder + Key;
        int frames = (int)Root.Tree.Where(part => part.Keys.Count > 0).Max(part => part.Keys.Last().Key);
        folder.Write(path + ".glb", new GlbWriter(ModelNames.Clip, FrameRate, frames).Write(Root, Skins));
        folder.Write(path + ModelNames.EdgesSuffix + ".bytes", EdgePack.Write([.. Root.Tree.Where(part => part.Mesh is { Lines.Count: > 0 })]));
    }

    public void WriteTexts(OutputFolder folder)
    {
        string path = ModelNames.Folder + Key;
        folder.Write(path + ModelNames.RowsSuffix + ".txt", Rows);
        folder.Write(path + ModelNames.DescriptionSuffix + ".txt", Description);
        folder.Write(path + ModelNames.StretchedSuffix + ".txt", StretchedNodes);
    }
}
