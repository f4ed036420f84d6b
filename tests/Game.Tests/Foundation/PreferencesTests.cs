using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Foundation;

public sealed class PreferencesTests : IDisposable
{
    private readonly SettingsStore settings = new();
    private readonly HeadlessGame game;

    public PreferencesTests() => game = new(settings);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("")]
    [InlineData("abc")]
    [InlineData("fifteen letters")]
    [InlineData("sixteen letters!")]
    [InlineData("more than sixteen letters, with an é")]
    [InlineData("Пистолет")]
    [InlineData("手枪 and 🔫, longer than sixteen letters")]
    public void Any_text_reads_back(string value)
    {
        Util.SetString("k", value);
        Assert.Equal(value, Util.GetString("k", "other"));
    }

    [Fact]
    public void Short_values_are_filled_up_anew_each_time()
    {
        string first = Util.Scramble("abc"), second = Util.Scramble("abc");
        Assert.NotEqual(first, second);
        Assert.Equal(17, Convert.FromBase64String(first).Length);
        Assert.Equal(("abc", "abc"), (Util.Unscramble(first), Util.Unscramble(second)));
    }

    [Fact]
    public void A_missing_key_gives_the_default_and_a_damaged_value_gives_0()
    {
        Assert.Equal(7, Util.GetInt("k", 7));
        Assert.Equal("Пистолет", Util.GetString("k", "Пистолет"));
        foreach (string damaged in new[] { "A===", "no Base64", "abc" })
        {
            Host.Settings.Set(Util.HashKey("k"), damaged);
            Assert.Equal("", Util.GetString("k", "default"));
            Assert.Equal(0, Util.GetInt("k", 7));
        }
        Assert.Equal(3, game.Errors);
        Util.DeleteKey("k");
        Assert.Equal(7, Util.GetInt("k", 7));
    }

    [Fact]
    public void After_everything_was_deleted_new_values_last()
    {
        Util.SetFloat("k", 0.1f);
        Util.DeleteAllPrefs();
        Assert.False(Util.HasKey("k"));
        Util.SetFloat("k", 0.2f);
        Assert.Equal(0.2f, Util.GetFloat("k"));
    }

    [Fact]
    public void A_copied_settings_file_reads_as_defaults_on_another_machine()
    {
        Util.SetInt("k", 5);
        string stored = settings.GetText(Util.HashKey("k"));
        game.Dispose();

        using (new HeadlessGame(settings, machine: "another"))
        {
            Assert.Equal(7, Util.GetInt("k", 7));
            Assert.NotEqual("5", Util.Unscramble(stored));
        }
        using (new HeadlessGame(settings)) Assert.Equal(5, Util.GetInt("k", 7));
    }

    [Theory]
    [InlineData("")]
    [InlineData("AAAA")]
    [InlineData("соль €\0")]
    public void A_damaged_salt_costs_the_old_values_and_nothing_else(string salt)
    {
        Util.SetInt("k", 5);
        settings.Set("salt", salt);
        Assert.Equal(7, Util.GetInt("k", 7));
        Util.SetInt("k", 6);
        Util.SetString("long", "more than sixteen letters");
        Assert.Equal((6, "more than sixteen letters"), (Util.GetInt("k"), Util.GetString("long")));
    }
}
