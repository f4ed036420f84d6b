/*
 * Plays the game against a test server whose language archive holds Chinese beside English, once
 * with the letters to be had and once with the game offline. AddChinese fills a temporary folder
 * with links to the shipped files and writes that archive afresh; it must run before the server
 * starts on the folder. ChooseChinese then picks the language by clicking through the settings.
 */
using System.IO.Compression;
using System.Text.RegularExpressions;
using Lockwork.Game.Tests.Online;
using Lockwork.Game.Tests.Server;

namespace Lockwork.Game.Tests.Content;

/// <summary>A server that speaks more languages than the game ships with, and has the letters for them.</summary>
public sealed class OtherLettersTests : IDisposable
{
    private const string Sample = "拆开手枪，看看它怎么工作。";

    private static readonly string archives = Path.Combine(Shipped.Folder, "server", "archives");

    /// <summary>
    /// xUnit makes a new instance for each test, so each has a folder of its own; Dispose removes
    /// the links in it and leaves the files they point to.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("lockwork-resources").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void The_game_fetches_letters_for_Chinese_and_writes_with_them()
    {
        Assert.SkipUnless(File.Exists(Path.Combine(archives, ArchiveNames.Letters + ArchiveNames.Extension)), "The typeface for these letters isn't installed here.");
        AddChinese();
        using var server = new TestServer { Resources = folder };
        using TestGame game = server.Play();
        Player.SignIn(game);
        ChooseChinese(game);
        game.Await(() => game.Gui.LanguageCode == "zh");
        game.Wait(1);

        UiControl button = game.Find(ElementId.Settings);
        Assert.Equal(Sample, button.Text);
        game.TakePicture("chinese");
        foreach (ControlFlags face in (ControlFlags[])[0, ControlFlags.Tiny, ControlFlags.Small | ControlFlags.Bold, ControlFlags.Title | ControlFlags.Bold, ControlFlags.Huge | ControlFlags.Bold])
        {
            BitmapFont font = game.Gui.GetFont(face)!;
            Assert.All(Sample + "カナかな Lockwork 1,5 №", letter => Assert.NotNull(font.FindGlyph(letter)));
            // Chinese letters are about as wide as they are high: the mean width of the 13 must
            // lie between 0.7 and 1 of the font size.
            Assert.InRange(font.MeasureText(Sample).X / Sample.Length, font.GetScaledSize() * 0.7f, font.GetScaledSize());
        }
    }

    [Fact]
    public void Offline_the_player_hears_that_the_letters_are_missing()
    {
        AddChinese();
        using var server = new TestServer { Resources = folder };
        using TestGame game = server.Play();
        Player.SignIn(game);
        // Only after signing in does the game go offline, so that what fails is the fetching of
        // the letters.
        AppController.Instance!.OfflineMode = true;
        ChooseChinese(game);
        game.Wait(1);
        Assert.Equal((ScreenId.FontsFailed, ScreenId.Catalogue), (AppController.Instance.CurrentScreen, AppController.Instance.PeekScreen()));
    }

    private static void ChooseChinese(TestGame game)
    {
        game.Click(ElementId.Settings);
        game.Wait(1);
        game.Click(ElementId.LanguageTab);
        game.Wait(0.5f);
        var list = (IconTextList)game.Gui.Controls.Find(control => control.Widget is IconTextList)!.Widget!;
        list.Select(2);
        game.Click(game.Gui.ControlOfCurrentLayer(1)!);
    }

    /// <summary>All that our server sends, and every plain caption in Chinese.</summary>
    private void AddChinese()
    {
        string target = Path.Combine(folder, "server");
        Directory.CreateDirectory(Path.Combine(target, "archives"));
        // The archives folder itself is passed over and its files are linked one by one: were the
        // folder a link, the deletion below would reach the shipped language archive.
        foreach (string entry in Directory.EnumerateFileSystemEntries(Path.Combine(Shipped.Folder, "server")).Concat(Directory.EnumerateFiles(archives)))
            if (entry != archives) File.CreateSymbolicLink(Path.Combine(target, Path.GetRelativePath(Path.Combine(Shipped.Folder, "server"), entry)), entry);

        string language = Path.Combine(target, "archives", ArchiveNames.Language + ArchiveNames.Extension);
        // Takes away only the link. It has to go, as ZipFile.Open in Create mode throws when the
        // file exists.
        File.Delete(language);
        string english = File.ReadAllText(Path.Combine(Shipped.Folder, AssetNames.LanguagePrefix + "en.txt"));
        using ZipArchive texts = ZipFile.Open(language, ZipArchiveMode.Create);
        Write("version", "99");
        Write("en", english);
        // Only captions made of word characters and spaces change, such as "play = Play now";
        // those with punctuation stay English.
        Write("zh", Regex.Replace(english, @"^(\w+) = [\w ]+$", $"$1 = {Sample}", RegexOptions.Multiline));

        void Write(string name, string text)
        {
            // An archive being created lets one entry be open at a time, so the writer must close
            // before the next call.
            using var entry = new StreamWriter(texts.CreateEntry($"assets/{ArchiveNames.LanguageFolder}/{AssetNames.LanguagePrefix}{name}.txt").Open());
            entry.Write(text);
        }
    }
}
