using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Catalogue;
using Lockwork.Game.Tests.Screens;

namespace Lockwork.Game.Tests.App;

/// <summary>The quiz against the real server, with enough firearms to ask about.</summary>
public sealed class QuizTests
{
    private static AppController App => MapGame.App;

    [Fact]
    public void Time_runs_out_and_the_server_pays_for_the_right_answers()
    {
        using MapGame map = Open();
        TestGame game = map.Game;
        int points = App.Profile.ThirdCounter;
        game.TakePicture("quiz");
        for (int i = 0; i < 8; i++)
        {
            game.Click(game.Gui.ControlOfCurrentLayer(App.Quiz.QuizAnswerIndex)!);
            game.Wait(1.1f);
        }
        Assert.Equal((8, false), (App.Quiz.Questions!.Counter.Get(), App.Quiz.Questions.IsOver));
        // No more than the server will pay.
        Assert.Equal("50 coins", App.Quiz.Questions.Caption);
        game.Wait(80);
        game.Await(() => App.Quiz.RefillResult >= 0);
        Assert.Equal((ScreenId.Quiz, true), (App.CurrentScreen, App.Quiz.Questions.IsOver));
        game.TakePicture("quiz_over");
        game.Resize(1000, 700);
        Assert.Same(game.Gui.GreenButtonSkin, game.Gui.ControlOfCurrentLayer(App.Quiz.QuizAnswerIndex)!.Skin);

        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        Assert.Equal(ScreenId.QuizResult, App.CurrentScreen);
        Assert.Equal(50, App.Profile.ThirdCounter - points);
        game.Wait(1);
        game.TakePicture("quiz_result");
        game.Click(game.Gui.ControlOfCurrentLayer(0)!);
        game.Wait(0.5f);
        Assert.Equal((ScreenId.Catalogue, LayerId.Screen), (App.CurrentScreen, game.Gui.CurrentLayer));
    }

    [Fact]
    public void One_wrong_answer_ends_it()
    {
        using MapGame map = Open();
        TestGame game = map.Game;
        int points = App.Profile.ThirdCounter;
        UiControl right = game.Gui.ControlOfCurrentLayer(App.Quiz.QuizAnswerIndex)!;
        game.Click(right);
        // What was won isn't lost by a double click, nor by a key.
        game.Wait(0.1f);
        game.Click(right);
        Assert.Equal((1, false), (App.Quiz.Questions!.Counter.Get(), App.Quiz.Questions.IsOver));
        game.Strike(Key.Escape);
        game.Wait(2);
        int wrong = (App.Quiz.QuizAnswerIndex + 1) % 6;
        game.Click(game.Gui.ControlOfCurrentLayer(wrong)!);
        game.Await(() => App.Quiz.RefillResult >= 0);
        game.Wait(1);
        game.TakePicture("quiz_lost");
        // The header tells of the wait now, and lies below the quiz still.
        Assert.True(game.Find(ElementId.Quiz).Rect.X >= game.Find(ElementId.DailyPairs).Rect.Right);
        Assert.True(game.Gui.Controls.FindLastIndex(control => control.LayerId == LayerId.Header) < game.Gui.Controls.FindIndex(control => control.LayerId == LayerId.Quiz));
        Assert.Equal(game.Gui.RedButtonSkin, game.Gui.ControlOfCurrentLayer(wrong)!.Skin);
        Assert.Equal(game.Gui.GreenButtonSkin, game.Gui.ControlOfCurrentLayer(App.Quiz.QuizAnswerIndex)!.Skin);

        game.Strike(Key.Escape);
        Assert.Equal((ScreenId.QuizResult, points), (App.CurrentScreen, App.Profile.ThirdCounter));
        game.Wait(1);
        game.TakePicture("quiz_lost_result");
    }

    /// <summary>Every one that can be asked for, in windows of both densities.</summary>
    [Theory]
    [InlineData(1280, 720, 1)]
    [InlineData(640, 400, 1)]
    [InlineData(2560, 1440, 2)]
    public void The_firearm_stands_in_the_middle_of_its_light(int width, int height, float contentScale)
    {
        using MapGame map = Open(new MapGame(width, height, contentScale));
        CountdownWidget quiz = App.Quiz.Questions!;
        WeaponModel[] items = [.. App.Items.AllItems.Where(item => item.IsBrowsable)];
        Assert.True(items.Length >= 8);
        Rect picture = quiz.OwnerControl.Rect;
        // The title needs little room.
        string title = map.Game.Gui.Translate("quiz_title");
        Assert.Contains(map.Game.Gui.Controls, control => control.Text == title);
        Assert.Equal(ScreenRenderer.ScreenWidth / 2f, picture.Centre.X, 1f);
        Vector2 corner = TestGame.ToPixels(picture.X, picture.Y + 10), end = TestGame.ToPixels(picture.Right, picture.Y + 10 + 0.7f * picture.Width);
        foreach (WeaponModel item in items)
        {
            quiz.Item = item;
            map.Game.Step();
            using Texture light = map.Game.Look(new Rect((int)corner.X, (int)end.Y, (int)(end.X - corner.X), (int)(corner.Y - end.Y)));
            Vector2 beside = MiddleOfFirearm(light) - new Vector2(light.Width, light.Height) / 2;
            // Its shadow lies a little below it.
            Assert.True(MathF.Abs(beside.X) < 0.01f * light.Width && MathF.Abs(beside.Y) < 0.02f * light.Width, $"{item.Key} stands {beside} pixels beside the middle.");
        }
    }

    /// <summary>Of all that differs from the light at the edge.</summary>
    private static Vector2 MiddleOfFirearm(Texture light)
    {
        Vector2 from = new(light.Width, light.Height), to = default;
        for (int y = 0; y < light.Height; y++)
        for (int x = 0; x < light.Width; x++)
        {
            if (MathF.Abs(Color.FromPacked(light.GetPixel(x, y)).G - Color.FromPacked(light.GetPixel(0, y)).G) < 0.15f) continue;
            from = Vector2.Min(from, new(x, y));
            to = Vector2.Max(to, new(x + 1, y + 1));
        }
        return (from + to) / 2;
    }

    private static MapGame Open()
    {
        var map = new MapGame();
        App.Items.TakeCatalogue(ManyItems.Archive(8, pictures: true));
        return Open(map);
    }

    private static MapGame Open(MapGame map)
    {
        App.ShowScreen(ScreenId.Catalogue);
        var rules = new KeyValueArg();
        rules.Set(Keys.Quiz, "0,10,240");
        App.Quiz.TakeQuizRules(rules);
        App.Bars.BuildHeaderBar();
        map.Game.Wait(1);
        map.Game.Click(ElementId.Quiz);
        map.Game.Wait(1);
        Assert.Equal(ScreenId.QuizOffer, App.CurrentScreen);
        // Both buttons begin it.
        map.Game.Strike(Key.Escape);
        map.Game.Wait(1);
        Assert.Equal(ScreenId.Catalogue, App.CurrentScreen);
        map.Game.Click(ElementId.Quiz);
        map.Game.Wait(3);
        map.Game.TakePicture("quiz_offer");
        map.Game.Click(map.Game.Gui.ControlOfCurrentLayer(1)!);
        map.Game.Await(() => App.CurrentScreen == ScreenId.Quiz);
        map.Game.Wait(1);
        // The names on the map would be the answers.
        Assert.DoesNotContain(map.Game.Gui.Controls, control => control.IsVisible() && control.LayerId != LayerId.Quiz);
        return map;
    }
}
