using System.Collections.Concurrent;
using Lockwork.Content;
using Lockwork.Content.Archives;
using Lockwork.Content.Fonts;
using Lockwork.Content.Levels;
using Lockwork.Content.Modelling;
using Lockwork.Content.Models;
using Lockwork.Content.Pictures;
using Lockwork.Content.Sheets;
using Lockwork.Content.Skies;
using Lockwork.Content.Sounds;

// Makes everything that the game ships with, into the folder given first. A second folder, where given, receives
// contact sheets: all of it on a few pictures, for a person to look at. One firearm alone goes into a folder of its own choice.
// Who wrote something wrong is told so with file and line, not with the places in this program. A build shows only what calls itself an error.
AppDomain.CurrentDomain.UnhandledException += (_, unhandled) =>
{
    foreach (Exception fault in new AggregateException((Exception)unhandled.ExceptionObject).Flatten().InnerExceptions)
    {
        string told = fault is InvalidDataException ? fault.Message : fault.ToString();
        Console.Error.WriteLine(told.Contains(WrittenText.Error) ? told : nameof(Lockwork.Content) + WrittenText.Error + told);
    }
    Environment.Exit(1);
};

if (args is [var made, "--firearm", var key, var beside])
{
    if (ModelFiles.All.FirstOrDefault(model => model.Key == key) is not { } firearm)
    {
        Console.Error.WriteLine($"There is no firearm {key}, only {string.Join(", ", ModelFiles.All.Select(model => model.Key))}.");
        return 2;
    }
    var target = new OutputFolder(beside);
    ModelFiles.Make(new OutputFolder(made), firearm).CopyTo(target);
    // With the names of its parts.
    foreach ((string name, byte[] texts) in ShippedTexts.Languages()) target.Write(name, texts);
    return 0;
}
if (args.Length is < 1 or > 2)
{
    Console.Error.WriteLine("Usage: Lockwork.Content FOLDER [SHEETS] or FOLDER --firearm NAME TARGET");
    return 2;
}

var folder = new OutputFolder(args[0]);
if (!folder.TryEmpty())
{
    Console.Error.WriteLine($"{args[0]} holds other files, which would be lost. Name a new folder.");
    return 2;
}
// What takes longest begins first.
Together(
    [() => Make("firearms", () => ModelFiles.Write(folder)), () => Make("letters", () => LetterArchive.Make(folder)), Backgrounds.Job(folder), () => SoundFiles.Write(folder),
    .. FontMaker.Jobs(folder), .. PictureMaker.Jobs(folder), .. ShippedTexts.Jobs(folder)]);
// What shows the firearms is made from their models.
CatalogueItem[] items = [];
Together([() => items = CatalogueItem.ReadAll(folder), () => Make("levels", () => LevelFiles.Write(folder))]);
Make("pictures", () => Together([() => ServerFiles.Write(folder, items), .. BannerPictures.Jobs(folder, items), () => StartPicture.Write(folder, items)]));

if (args.Length == 2)
{
    FontSheets.Save(args[0], args[1]);
    SpriteSheets.Save(args[0], args[1]);
    PaintSheets.Save(args[0], args[1]);
}
return 0;

// Each core takes the next job when it is free.
static void Together(IEnumerable<Action> jobs) => Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), job => job());

// Whoever waits for the first build sees that it goes on.
static void Make(string what, Action make)
{
    make();
    Console.WriteLine($"  The {what} are made.");
}
