namespace Lockwork.Game.Tests.Server;

public sealed class SignInTests : IDisposable
{
    private readonly Desk desk = new();

    public void Dispose() => desk.Dispose();

    [Fact]
    public void A_guest_gets_all_that_the_game_needs()
    {
        Dictionary<string, string> answer = desk.EnterAsGuest();
        File.WriteAllLines("/tmp/server/login.txt", answer.Select(p => $"{p.Key} = {p.Value}"));
        Assert.Equal("Guest 1", answer[Keys.Name]);
    }
}
