/*
 * Opens a four-item catalogue in a test game and goes through each pairing of a window size and an
 * item state. For each pairing the item is changed, its page is built anew and selected, and one
 * step of the game lays it out. Captions, title and notes that don't fit go into one list, and a
 * single check at the end names them all. IsWhole works out the room that a button leaves for its
 * caption.
 */
namespace Lockwork.Game.Tests.Catalogue;

/// <summary>The column of a firearm's page: its captions are whole in every window, whatever the player has and can do.</summary>
public class PageButtonTests
{
    private const int Owned = 1, Browsable = 2, Other = 3, Range = 4;

    private static readonly (int Width, int Height)[] windows = [(640, 360), (700, 500), (790, 570), (800, 600), (1024, 768), (1280, 720)];

    /// <summary>
    /// Prepare works on the same item objects in all windows, so an entry must overwrite what
    /// earlier ones for its item left behind. Only State is set back by the loop: after "far_off"
    /// it is Open again, while SpecA stays at 350 until "not_for_sale" clears it.
    /// </summary>
    private static readonly (string Name, int Item, Action<WeaponModel> Prepare)[] states =
    [
        ("locked", Owned, item => item.ProgressBits = 0),
        ("half_way", Owned, item => item.ProgressBits = 1u << Statistic.Stripped | 1u << Statistic.Disassembled),
        ("all_open", Owned, item => item.ProgressBits = 1u << Statistic.Unlocked),
        ("to_unlock", Browsable, item => item.SpecA = new("350")),
        ("dear", Browsable, item => item.SpecA = new("12500")),
        ("far_off", Browsable, item => (item.SpecA, item.State) = (new("350"), ItemState.Locked)),
        ("not_for_sale", Browsable, item => item.SpecA = null),
        ("two_prices", Other, item => (item.SpecA, item.SpecB) = (new("1350,12"), new("0,25"))),
        ("for_friends", Other, item => (item.SpecA, item.SpecB) = (new("1350f12"), null)),
        ("range", Range, _ => { }),
    ];

    private static AppController App => CatalogueGame.App;

    /// <summary>A game keeps the letters of the size that it began with.</summary>
    [Theory]
    [InlineData("en", 1280, 720)]
    [InlineData("en", 640, 360)]
    [InlineData("ru", 1280, 720)]
    [InlineData("ru", 640, 360)]
    public void Captions_are_whole_in_every_window(string language, int firstWidth, int firstHeight)
    {
        using var game = new TestGame(firstWidth, firstHeight);
        game.Gui.SetLanguage(language);
        CatalogueGame.Open(game, Archives.Of(
        [
            Item(Owned, "model/firearms"), Item(Browsable, "model/firearms"), Item(Other, "firearms"), Item(Range, ItemKeys.RangeGroup), .. CatalogueGame.EmptyAtlases(),
        ]));
        App.Profile.AddFlag('a');
        App.Profile.TakeCounters(new([Keys.Currency], ["12500"]));
        App.Profile.GiveItem(Owned);
        App.Buying.PriceFactor = 2;
        var cut = new List<string>();
        foreach ((int width, int height) in windows)
        {
            game.Resize(width, height);
            foreach ((string name, int id, Action<WeaponModel> prepare) in states)
            {
                WeaponModel item = App.Items.GetItem(id)!;
                item.State = ItemState.Open;
                prepare(item);
                App.Page.BuildAnew();
                App.Items.SelectItem(id, immediate: true, centreOnMap: false, record: false, leadsToList: false);
                game.Step();
                // With no buttons at all the caption check below would pass without having looked
                // at anything.
                Assert.NotEmpty(App.Page.PageButtons);
                cut.AddRange(App.Page.PageButtons.Where(button => !IsWhole(game, button)).Select(button => $"{width}x{height} {name}: {button.Text}"));
                // The title may touch the carousel, but may not reach below its upper edge.
                if (game.Gui.FindControl(ElementId.ItemTitle)!.Rect.Bottom > game.Gui.FindControl(ElementId.PictureCarousel)!.Rect.Y) cut.Add($"{width}x{height} {name}: the title");
                cut.AddRange(game.Gui.Controls.Where(control => control.Widget is RichTextWidget note && note.ContentHeight > control.Rect.Height).Select(_ => $"{width}x{height} {name}: the note"));
            }
        }
        Assert.True(cut.Count == 0, string.Join('\n', cut));
    }

    private static (string, byte[]) Item(int id, string group) =>
        ($"assets/catalogue/info/item{id}.txt", Archives.Text($"id = {id}\nname = Item\ncaption = Item\ndesc = One\nyear = 1950\nlink = https://example.org\npicture = pistol\ngroups = {group}\n"));

    /// <summary>
    /// The room ends at the right edge, 19 earlier on a locked row, or at the leftmost sprite whose
    /// centre lies on the button. For a locked button from 10 to 210 that is 191, and a sprite at
    /// 180 brings it to 180. An indent of 30 then leaves space for a text narrower than 140.
    /// </summary>
    private static bool IsWhole(TestGame game, UiControl button)
    {
        float end = button.Rect.Right;
        if (((MenuRowMarks)button.UserFlags & MenuRowMarks.Locked) != 0) end -= 19;
        foreach (UiControl sign in game.Gui.Controls)
            if (sign.Kind == ControlKind.Sprite && button.Rect.Contains(sign.Rect.Centre)) end = MathF.Min(end, sign.Rect.X);
        string[] lines = button.Text.Split('|');
        float width = MathF.Max(game.Gui.MeasureText(button.Flags, lines[0]).X, lines.Length > 1 ? game.Gui.MeasureText(ControlFlags.Tiny, lines[1]).X : 0);
        // A caption of one line must also stand unchanged in its text block, since a shortened one
        // would fit and still not be whole.
        return (lines.Length > 1 || button.TextBlock!.Text == button.Text) && button.Rect.X + BadgeButtonSkin.GetTextIndent(button.LayerId) + width < end;
    }
}
