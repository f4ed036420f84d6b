namespace Lockwork.Server;

/// <summary>Letters of the profile that the player changes himself.</summary>
internal static class Letters
{
    public static void NoteWelcomed(Question question)
    {
        if (!question.Player.Letters.Contains(PlayerLetter.Welcomed)) question.Player.Letters += PlayerLetter.Welcomed;
        question.Done();
    }

    /// <summary>Developers see the catalogue as players do, or open all of it.</summary>
    public static void Lock(Question question)
    {
        if (question.Player.Right > Right.Player)
        {
            string others = question.Player.Letters.Replace(PlayerLetter.Collector, "");
            question.Player.Letters = question.Asked.IsYes(Keys.On) ? others : others + PlayerLetter.Collector;
        }
        question.Done();
    }
}
