namespace Lockwork.Game.Tests.Gui;

public sealed class AnnouncementTests : IDisposable
{
    private readonly TestGame game = new();
    private AnnouncementEntry entry = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_an_entry_does_is_read_from_its_words()
    {
        foreach ((string text, AnnouncementKind kind, string argument, string title) in ((string, AnnouncementKind, string, string)[])
        [
            ("type=item:service_pistol", AnnouncementKind.OpenItem, "service_pistol", "Open: service_pistol"),
            ("type=link:example.com/news?id=1", AnnouncementKind.OpenAddress, "example.com/news?id=1", "Open: example.com"),
            ("type=account id=7 noise =x title=", AnnouncementKind.ShowAccount, "", "Account"),
            ("type=suggestions title=Tell_us_more", AnnouncementKind.ShowSuggestions, "", "Tell us more"),
            ("type=:item", AnnouncementKind.None, "", ""),
            ("type=dance:x", AnnouncementKind.None, "x", ""),
        ])
        {
            entry = new();
            entry.Parse(text);
            Assert.Equal((kind, argument, title), (entry.Kind, entry.Argument, entry.GetTitle()));
        }
    }

    [Fact]
    public void Versions_are_compared_number_by_number()
    {
        foreach ((string a, string b, int order) in ((string, string, int)[])[("1.10", "1.9", 1), ("1.9", "1.10", -1), ("2", "2.0.0", 0), ("1.0", "", 1)])
            Assert.Equal(order, AnnouncementEntry.CompareVersions(a, b));
    }

    [Fact]
    public void Rows_have_three_parts()
    {
        Assert.True(entry.ParseRow("7||2026-01-05||A new range"));
        Assert.Equal((7, 2026, 1), (entry.NewsId, entry.DateA, entry.DateB));
        entry = new();
        Assert.True(entry.ParseRow("8||2026-01||A new range"));
        Assert.Equal((8, 0, 0), (entry.NewsId, entry.DateA, entry.DateB));
        foreach (string row in (string[])["7||2026-01-05", "7||2026-01-05||new_item", "7||2026-01-05||new_item unheard_of"])
            Assert.False(new AnnouncementEntry().ParseRow(row));
    }

    [Fact]
    public void The_button_of_a_row_leads_to_the_story()
    {
        AppController controller = AppController.Instance!;
        Assert.True(entry.ParseRow("7||2026-01-05||A new range"));
        game.Paint(() => entry.Draw(new(100, 100, 600, 24), 1));
        game.PointAt(200, 110);
        entry.HandleTap();
        Assert.Equal(ScreenId.None, controller.CurrentScreen);
        game.PointAt(690, 110);
        entry.HandleTap();
        Assert.Equal(ScreenId.LoadingNewsEntry, controller.CurrentScreen);
        entry.DetailText = "It has ten lanes.";
        entry.HandleTap();
        Assert.Equal(ScreenId.NewsEntry, controller.CurrentScreen);
    }

    [Fact]
    public void Topics_open_on_the_page_of_information()
    {
        entry.Parse("type=milestones");
        entry.Execute();
        game.WaitUntil(() => AppController.Instance!.CurrentScreen == ScreenId.Information);
        Assert.Equal(ElementId.MilestonesTopic, InfoTopicsPage.Topic);
        entry.Parse("type=suggestions");
        entry.Execute();
        Assert.Equal(ElementId.SuggestionsTopic, InfoTopicsPage.Topic);
    }
}
