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
        game.Click(game.Gui.ControlOfCurrentLayer(App.Quiz.QuizAnswerIndex)!);
        // What was won isn't lost by a key.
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

    private static MapGame Open()
    {
        var map = new MapGame();
        App.Items.TakeCatalogue(ManyItems.Archive(8, pictures: true));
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
