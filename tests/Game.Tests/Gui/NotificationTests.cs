using Lockwork.Engine.Platform;
using Lockwork.Game.Tests.Foundation;

namespace Lockwork.Game.Tests.Gui;

public sealed class NotificationTests : IDisposable
{
    private readonly HeadlessGame game = HeadlessGame.Boot();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_reminder_comes_when_the_refill_is_due_and_only_then()
    {
        var received = new List<(int Id, string Title)>();
        Host.Phone.Notifications.Received += (id, title, _) => received.Add((id, title));
        AppController controller = AppController.Instance!;
        Assert.True(controller.Quiz.SecondsUntilRefill() < 0);

        controller.Quiz.ScheduleRefillNotification(Util.UnixTimeNow() + 3);
        controller.Quiz.ScheduleRefillNotification(Util.UnixTimeNow() + 5);
        game.Step(4);
        Assert.Empty(received);
        game.Step(2);
        Assert.Equal([(1, "The quiz has new questions")], received);
        Assert.Contains(UiManager.Instance.Controls, static control => control.LayerId == LayerId.PointsToast);

        controller.Quiz.ScheduleRefillNotification(Util.UnixTimeNow() + 3);
        controller.Quiz.ScheduleRefillNotification(Util.UnixTimeNow() - 1);
        game.Step(5);
        Assert.Single(received);
    }

    [Fact]
    public void Clicks_are_remembered_and_the_switch_is_the_systems_own()
    {
        NotificationService service = TOV.Instance!.Object.Get<NotificationService>()!;
        Assert.True(service.Enabled);
        Host.Phone.Notifications.Click("Refill");
        Assert.Equal("Refill", service.LastClicked);
        service.SetEnabled(false);
        Assert.False(Host.Phone.Notifications.Enabled || service.Enabled);
    }
}
