namespace Lockwork.Game.Foundation;

/// <summary>What a tap on a piece of the firearm stands for in the hand. All other tags are <see cref="Words.Features"/>.</summary>
public static class PartTags
{
    public const string
        Trigger = "trigger", Reload = "reload", Unload = "unload", Cycle = "cycle",
        Mode = "mode", Selector = "selector", Barrel = "barrel", Optic = "optic",
        Cock = "cock", Spin = "spin", Hold = "hold", Release = "release";
}
