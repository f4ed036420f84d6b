namespace Lockwork.Content.Modelling;

/// <summary>How each finish looks.</summary>
public static class Paintwork
{
    public const string Metal = "metal", Grip = "grip", Brass = "brass", Flash = "flash", Highlight = "highlight";

    /// <summary>The material that carries the finish.</summary>
    public static string SkinOf(Finish finish) => finish switch
    {
        Finish.Walnut => Grip,
        Finish.Brass or Finish.Copper or Finish.Primer => Brass,
        Finish.Flash => Flash,
        Finish.Highlight => Highlight,
        _ => Metal,
    };
}
