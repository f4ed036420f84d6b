using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Gui;

/// <summary>An impatient player goes through the whole GUI. The same seed does the same each time.</summary>
public sealed class TourTests : IDisposable
{
    private const int Seed = 1, Acts = 300;

    private static readonly Key[] keys = [Key.Return, Key.Escape, Key.Tab, Key.Backspace, Key.Up, Key.Down, Key.PageDown, Key.V, Key.D];
    private static readonly string[] texts = ["A", "two words", "Ж", "<b>", "line\nline", "#7", "@@ok"];

    private readonly TestGame game = new(900, 560);
    private readonly Random random = new(Seed);
    private readonly Screen screen;

    public TourTests() => screen = new Screen(random);

    private UiManager Gui => game.Gui;

    /// <summary>What the player does, and how often.</summary>
    private (int Often, Action Act)[] Habits =>
    [
        (40, () => game.Click(SomeControl())),
        (5, () => game.Click(random.Next(-20, 920), random.Next(-20, 580))),
        (10, () => Drag(() => { })),
        (2, () => Drag(screen.ChangeTo)),
        (2, () => Drag(screen.OpenSomething)),
        (2, () => Drag(Resize)),
        (5, () => game.Scroll(random.Next(-3, 4))),
        (12, () => game.Strike(keys[random.Next(keys.Length)])),
        (2, () => game.Strike(Key.Tab, Key.LeftShift)),
        (2, () => game.Strike(Key.V, Key.LeftControl)),
        (8, () => game.Type(texts[random.Next(texts.Length)])),
        (1, TypeIntoConsole),
        (6, screen.OpenSomething),
        (2, screen.ChangeTo),
        (1, () => AppController.Instance!.PushScreenWithTransition(ScreenId.Catalogue)),
        (1, () => AppController.Instance!.BackWithTransition()),
        (1, Resize),
    ];

    public void Dispose() => game.Dispose();

    [Fact]
    public void Nothing_breaks_under_an_impatient_player()
    {
        screen.Show();
        (int Habit, Action Act)[] choices = [.. Habits.SelectMany((habit, i) => Enumerable.Repeat((i, habit.Act), habit.Often))];
        for (int i = 0; i < Acts; i++)
        {
            (int habit, Action act) = choices[random.Next(choices.Length)];
            act();
            Assert.True(game.Errors.Length == 0, $"Act {i}, habit {habit}: {string.Join('\n', game.Errors)}");
        }
        Assert.InRange(screen.Answers, 20, int.MaxValue);
    }

    /// <summary>Mostly of the dialog that is open.</summary>
    private UiControl SomeControl()
    {
        if (Gui.Controls.Count == 0) screen.Show();
        return Gui.Controls[^random.Next(1, Math.Min(Gui.Controls.Count, 12) + 1)];
    }

    private void Drag(Action meanwhile)
    {
        game.PointAt(SomeControl());
        game.Press();
        game.PointAt(random.Next(900), random.Next(560));
        meanwhile();
        game.PointAt(random.Next(900), random.Next(560));
        game.Release();
    }

    private void TypeIntoConsole()
    {
        game.Strike(Key.BackQuote);
        game.Type("what is this");
        game.Strike(Key.Return);
        game.Strike(Key.BackQuote);
    }

    private void Resize() => Host.Display.SetResolution(random.Next(300, 1100), random.Next(200, 700), fullScreen: false);

    /// <summary>A screen with a bit of everything. Whatever is clicked may open something else.</summary>
    private sealed class Screen(Random random) : CommandModule
    {
        private static readonly string[] answers = ["yes", "no", "cancel"];

        /// <summary>How often the player got something done.</summary>
        public int Answers { get; private set; }

        public void Show()
        {
            UiManager.CurrentModule = this;
            RebuildScreens(reset: true);
        }

        public void ChangeTo() => ScreenRenderer.StartTransition(new Change(this));

        public override void RebuildScreens(bool reset)
        {
            Gui.ClearAllControls();
            SpriteAtlas atlas = AppController.Instance!.InterfaceAtlas!;
            for (int i = 0; i < 8; i++)
            {
                Gui.CreateButton((ElementId)(1 + i), (20, 20 + i * 40, 140, 32), "Button " + i, i == 3 ? ControlFlags.Disabled : ControlFlags.None);
                Gui.CreateToggle((ElementId)(11 + i), (180, 20 + i * 40, 120, 18), "Toggle", i % 2 == 0, Color.White);
                Gui.CreateSpriteByName((ElementId)(21 + i), 320, 20 + i * 40, atlas, SpriteNames.Info, flags: ControlFlags.Highlightable);
                Gui.CreateLabel((ElementId)(31 + i), 360, 20 + i * 40, "Label", Color.White, ControlFlags.Highlightable | ControlFlags.Shadow);
            }
            Gui.CreateSlider((ElementId)41, (20, 360, 280, 18), 10, 6, random.Next(101), Color.White, Color.White, Color.White);
            Gui.CreateTextField((ElementId)42, (20, 400, 280, 20), "", Color.White);
            Gui.CreatePasswordField((ElementId)43, (20, 430, 280, 20), "", Color.White);
            Gui.CreateTextList((ElementId)44, (420, 20, 200, 380), 4, [.. Enumerable.Range(0, 60).Select(i => "Line " + i)]);
            Gui.CreateRichText((ElementId)45, (640, 20, 240, 200), "A text with <a=game:open>a link</a> and <b>more</b> of it. " + new string('w', 80), Color.White);
            AppController.Instance.CreateBackButton(640, 240, 1);
        }

        public override ControlSkin? GetSkin(ElementId element) => ((int)element % 4) switch
        {
            0 => Gui.GreenButtonSkin,
            1 => Gui.RedPulseSkin,
            2 => Gui.GreyGradientSkin,
            _ => null,
        };

        public override void ControlActivated(ElementId element, ActivationKind kind)
        {
            if (kind != ActivationKind.Clicked) return;
            Answers++;
            if (random.Next(3) == 0) OpenSomething();
        }

        public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
        {
            Answers++;
            return 0;
        }

        public void OpenSomething()
        {
            SpriteAtlas icons = AppController.Instance!.IconGridAtlas!;
            switch (random.Next(15))
            {
                case 0: Gui.ShowTextDialog(0, 1, "Question", "Is this a question? " + new string('m', random.Next(300)), answers); break;
                case 1: Gui.ShowChoiceDialog(0, 2, "Choose", answers); break;
                case 2: Gui.ShowInputDialog(0, 1, "Name", "Your name", ["ok", "cancel"]); break;
                case 3: Gui.ShowLinesDialog(0, 1, "Lines", "", [.. Enumerable.Range(0, 30).Select(i => "Line " + i)], answers); break;
                case 4: Gui.ShowColorPickerDialog("Colour", Color.White); break;
                case 5: Gui.ShowSignInDialog(0, 1, "sign in", ["ok", "cancel"]); break;
                case 6: Gui.ShowSpriteDialog(0, 1, "picture", "A text beside a picture", icons, random.Next(icons.SpriteCount), answers); break;
                case 7: Gui.ShowBanner("please wait"); break;
                case 8: ShowProgress(); break;
                case 9: Gui.ShowToast("Saved", HorizontalAnchor.Right, -1, 100, 300, ControlFlags.None, 1, (LayerId)random.Next(60, 63), mode: (ToastMode)random.Next(4)); break;
                case 10: ShowMenu(); break;
                case 11: Gui.SetLanguage(Gui.LanguageCode == "ru" ? "en" : "ru"); break;
                case 12: CloseNotices(); break;
                default: Gui.PopLayer(); break;
            }
        }

        private static void CloseNotices()
        {
            Gui.CloseBanner();
            Gui.ClosePopup(force: true);
        }

        private void ShowProgress()
        {
            Gui.ShowProgressPopup("Loading", "Service pistol", "cancel", (ElementId)51);
            Gui.SetProgress(random.Next(101));
        }

        private void ShowMenu()
        {
            Gui.BeginMenu(ScreenRenderer.ScreenWidth - 10, 10, 30, 40, HorizontalAnchor.Right, Gui.NewLayer(overlay: true));
            for (int i = 0; i < 5; i++) Gui.AddMenuEntry((ElementId)(70 + i), "Entry " + i, ControlFlags.None);
            Gui.BuildMenu(120, random.Next(300));
        }

        private sealed class Change(Screen screen) : DeferredAction
        {
            public override void RunAction() => screen.Show();
        }
    }
}
