using System.Text;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Foundation;

public sealed class SaveFileTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    private static SecureBlobFile Saved(out byte[] bytes)
    {
        var file = new SecureBlobFile();
        file.Put("one", [1, 2, 3]);
        file.Put("two", [4, 5, 6, 7, 8]);
        Assert.Equal(SecureBlobResult.Ok, file.SaveAs("set", "secret"));
        bytes = File.ReadAllBytes(file.Path);
        return file;
    }

    [Fact]
    public void Blobs_read_back_with_their_secret_alone()
    {
        Saved(out byte[] first);
        var file = new SecureBlobFile();
        Assert.Equal(SecureBlobResult.Ok, file.Load("set", "secret"));
        Assert.Equal([1, 2, 3], file.Get("one")!);
        Assert.Equal([4, 5, 6, 7, 8], file.Get("two")!);
        Assert.Equal(SecureBlobResult.EntryFailed, file.Load("set", "secret"));

        var thief = new SecureBlobFile();
        Assert.Equal(SecureBlobResult.Ok, thief.Load("set", "guess"));
        Assert.NotEqual([4, 5, 6, 7, 8], thief.Get("two")!);

        game.Step(1);
        Saved(out byte[] second);
        Assert.NotEqual(first[^5..], second[^5..]);
    }

    [Fact]
    public void What_a_reader_refuses_is_not_written()
    {
        SecureBlobFile file = Saved(out _);
        file.Put("", [1]);
        file.Put("empty", []);
        Assert.Equal(SecureBlobResult.Ok, file.Save());
        var read = new SecureBlobFile();
        Assert.Equal(SecureBlobResult.Ok, read.Load("set", "secret"));
        Assert.Null(read.Get("empty"));
        Assert.NotNull(read.Get("two"));
    }

    [Fact]
    public void A_damaged_file_says_what_is_wrong()
    {
        SecureBlobFile file = Saved(out byte[] whole);
        int header = whole.AsSpan().IndexOf(Encoding.UTF8.GetBytes(Pairs.Text(Util.Now().Year))) - 4, count = header + 4 + BitConverter.ToInt32(whole, header);

        Assert.Equal(SecureBlobResult.NoFile, new SecureBlobFile().Load("other", "secret"));
        Assert.Equal(SecureBlobResult.NoPath, new SecureBlobFile().Save());
        Assert.Equal(SecureBlobResult.TooShort, LoadOf(whole[..3]));
        Assert.Equal(SecureBlobResult.BadHeader, LoadOf([(byte)'X', .. whole[1..]]));
        Assert.Equal(SecureBlobResult.EntryFailed, LoadOf(whole[..^1]));
        Assert.Equal(SecureBlobResult.EntryFailed, LoadOf(With(header, int.MaxValue)));
        Assert.Equal(SecureBlobResult.EntryFailed, LoadOf(With(header, -1)));
        Assert.Equal(SecureBlobResult.NegativeCount, LoadOf(With(count, -1)));
        Assert.Equal(SecureBlobResult.BadMarker, LoadOf(With(count + 4, 0)));
        // The lengths of the first entry stand behind its marker of 5 characters.
        Assert.Equal(SecureBlobResult.BadLength, LoadOf(With(count + 9, 0)));
        Assert.Equal(SecureBlobResult.EntryFailed, LoadOf(With(count + 13, int.MaxValue)));

        byte[] With(int at, int number)
        {
            byte[] changed = [.. whole];
            BitConverter.TryWriteBytes(changed.AsSpan(at), number);
            return changed;
        }

        SecureBlobResult LoadOf(byte[] bytes)
        {
            File.WriteAllBytes(file.Path, bytes);
            return new SecureBlobFile().Load("set", "secret");
        }
    }

    [Fact]
    public void A_failed_save_leaves_the_old_file()
    {
        SecureBlobFile file = Saved(out byte[] whole);
        string folder = Path.GetDirectoryName(file.Path)!, aside = folder + ".aside";
        Directory.Move(folder, aside);
        File.WriteAllText(folder, "in the way");
        try
        {
            file.Put("three", [9]);
            Assert.NotEqual(SecureBlobResult.Ok, file.Save());
        }
        finally
        {
            File.Delete(folder);
            Directory.Move(aside, folder);
        }
        Assert.Equal(whole, File.ReadAllBytes(file.Path));
    }

    [Fact]
    public void Two_games_at_once_keep_what_the_other_has_added()
    {
        SecureBlobFile firstSet = Saved(out _), secondSet = new();
        secondSet.Load("set", "secret");
        firstSet.Put("three", [3]);
        firstSet.Save();
        secondSet.Put("four", [4]);
        secondSet.Save();
        var set = new SecureBlobFile();
        set.Load("set", "secret");
        Assert.Equal([3], set.Get("three")!);
        Assert.Equal([4], set.Get("four")!);

        StringListSaveFile first = new(), second = new();
        first.Add("old");
        first.SaveAs("list", "secret");
        second.Read("list", "secret");
        first.RemoveAt(0);
        first.Add("of the first");
        first.Write();
        second.Add("of the second");
        second.Write();
        // What the first has done with comes back with the second's list: whoever reads them must know both copies for one.
        first.RemoveAt(0);
        first.Write();
        Assert.Equal(["old", "of the second"], first.Items);
        Assert.Equal(["old", "of the second", "of the first"], second.Items);
    }

    [Fact]
    public void A_store_keeps_texts_of_any_alphabet()
    {
        string[] texts = ["é 手枪 🔫", @"C:\u0041\", "KEY00000001", "line\nbreak\0"];
        var store = new KeyValueStore();
        for (int i = 0; i < texts.Length; i++) store.SetString("ключ " + i, texts[i]);
        store.SetString("empty", "");
        store.SetFloat("float", 0.1f);
        store.SetBytes("bytes", [1, 2]);
        Assert.True(store.SaveAs("store", "secret"));

        var read = new KeyValueStore();
        Assert.True(read.Read("store", "secret"));
        Assert.Equal(texts, Enumerable.Range(0, texts.Length).Select(i => read.GetString("ключ " + i)));
        Assert.Equal((5, 0.1f), (read.GetInt("empty", 5), read.GetFloat("float")));
        Assert.Equal([1, 2], read.GetBytes("bytes")!);
        Assert.False(read.Values.ContainsKey("empty"));
        // Reading adds, and a key that is there already is an error.
        Assert.False(read.Read("store", "secret"));
    }

    [Fact]
    public void Another_kind_of_file_or_a_damaged_one_is_not_read()
    {
        var list = new StringListSaveFile();
        list.Add("one");
        list.Add("");
        list.Add("two");
        Assert.True(list.SaveAs("list", "secret"));
        Assert.False(new KeyValueStore().Read("list", "secret"));

        var read = new StringListSaveFile();
        Assert.True(read.Read("list", "secret"));
        read.RemoveAt(-1);
        read.RemoveAt(2);
        Assert.Equal(["one", "two"], read.Items);

        byte[] whole = File.ReadAllBytes(list.Path);
        for (int length = 0; length < whole.Length; length++)
        {
            File.WriteAllBytes(list.Path, whole[..length]);
            Assert.False(new StringListSaveFile().Read("list", "secret"));
        }
        File.WriteAllBytes(list.Path, whole);
        Assert.False(new StringListSaveFile().Read("list", "another secret"));
    }

    [Theory]
    [InlineData(null, true)]
    [InlineData("another", false)]
    public void A_copied_file_is_found_on_its_own_machine_alone(string? machine, bool found)
    {
        var list = new StringListSaveFile();
        list.Add("one");
        Assert.True(list.SaveAs("list", "secret"));
        string place = Path.GetRelativePath(game.Folder, list.Path);
        byte[] copy = File.ReadAllBytes(list.Path);
        game.Dispose();

        using var other = new HeadlessGame(machine: machine);
        SafeFile.Write(Path.Combine(other.Folder, place), copy);
        Assert.Equal(found, new StringListSaveFile().Read("list", "secret"));
    }

    [Theory]
    [InlineData("KEY00000005abcd")]
    [InlineData("KEY-0000001a")]
    [InlineData("KEY000")]
    [InlineData("VAL00000001a")]
    public void A_record_that_is_not_whole_is_an_error(string text)
    {
        int position = 0;
        Assert.Throws<InvalidDataException>(() => Util.ReadRecord(text, ref position, "KEY"));
    }

    [Fact]
    public void Packed_texts_hold_ascii()
    {
        string text = string.Concat(Enumerable.Range(0, 50_000).Select(i => $"row {i}; "));
        Assert.Equal(text, PackedText.Unpack(PackedText.Pack(text)));
        Assert.Equal("", PackedText.Unpack(PackedText.Pack("")));
        Assert.Equal("caf? ??.", PackedText.Unpack(PackedText.Pack("café 🔫.")));
    }

    [Fact]
    public void Bad_packed_bytes_give_nothing_and_a_short_report()
    {
        byte[] packed = PackedText.Compress("abc")!;
        Assert.Equal("abc\0\0", PackedText.Decompress([5, .. packed[1..]]));
        Assert.Equal("", PackedText.Decompress([1, 2, 3]));
        Assert.Equal("", PackedText.Decompress([255, 255, 255, 255, .. packed[4..]]));
        Assert.Equal("", PackedText.Decompress([0, 0, 0, 127, .. packed[4..]]));
        game.Lines.Clear();
        Assert.Equal("", PackedText.Decompress([9, 0, 0, 0, .. Encoding.ASCII.GetBytes(new string('x', 5000))]));
        Assert.Contains(game.Lines, line => line.Text.Contains("xxx"));
        Assert.DoesNotContain(game.Lines, line => line.Text.Contains(new string('x', 300)));
    }
}
