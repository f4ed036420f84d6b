using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Gui;

public sealed class SignInTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly Receiver receiver = new();

    public SignInTests()
    {
        game.Gui.ClearAllControls();
        UiManager.CurrentModule = receiver;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_remembered_password_signs_in_at_once_until_it_is_forgotten()
    {
        SignIn("ann", "secret", remember: true);
        Assert.Equal((0, "ann", "secret"), receiver.Answer);
        Assert.DoesNotContain("secret", string.Join(' ', Directory.GetFiles(game.Folder, "*", SearchOption.AllDirectories).Select(File.ReadAllText)));

        receiver.Answer = default;
        Show();
        Assert.Equal((0, "ann", "secret"), receiver.Answer);
        Assert.Equal(LayerId.Screen, game.Gui.CurrentLayer);

        game.Gui.ForgetStoredPassword();
        SignIn("", "other", remember: false);
        Assert.Equal((0, "ann", "other"), receiver.Answer);
        Show();
        Assert.NotEqual(LayerId.Screen, game.Gui.CurrentLayer);
    }

    [Fact]
    public void A_password_that_the_system_lost_is_asked_for_again()
    {
        SignIn("ann", "secret", remember: true);
        Host.Phone.Protect("account", "");
        Show();
        Assert.Equal("", game.Gui.GetControlText(ElementId.SignInPassword));
        Assert.Equal("ann", game.Gui.GetControlText(ElementId.SignInName));
    }

    [Fact]
    public void An_incomplete_form_stays_open_and_another_button_keeps_nothing()
    {
        Show();
        game.Type("ann");
        game.Strike(Key.Return);
        game.Wait(0.5f);
        Assert.NotEqual(LayerId.Screen, game.Gui.CurrentLayer);
        game.TakePicture("sign_in_incomplete");
        Assert.NotNull(game.Gui.FindControlOfLayer(LayerId.SignInToast));
        game.Strike(Key.Escape);
        game.Wait(0.5f);
        Assert.Equal((1, "ann", ""), receiver.Answer);
        Show();
        Assert.Equal("", game.Gui.GetControlText(ElementId.SignInName));
    }

    private void Show()
    {
        game.Gui.ShowSignInDialog(0, 1, "sign in", ["ok", "cancel"]);
        game.Wait(0.5f);
    }

    /// <summary>As the player does it: the focus is in the name until one is known.</summary>
    private void SignIn(string name, string password, bool remember)
    {
        Show();
        if (name.Length > 0)
        {
            game.Type(name);
            game.Strike(Key.Tab);
        }
        game.Type(password);
        if (!remember) game.Click(ElementId.SignInRemember);
        game.Strike(Key.Return);
        game.Wait(0.5f);
    }

    private sealed class Receiver : CommandModule
    {
        public (int Button, string Name, string Password) Answer { get; set; }

        public override int HandleMessage(MessageId id, MessageSubId subId, MessageSender? sender, int value, MessageArg? arg)
        {
            if (arg is TwoStringArg texts) Answer = (value, texts.First, texts.Second);
            return 0;
        }
    }
}
