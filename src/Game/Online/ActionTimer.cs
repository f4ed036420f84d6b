namespace Lockwork.Game.Online;

/// <summary>Tells the server how long something took, once somebody is signed in.</summary>
public sealed class ActionTimer(string name)
{
    public string Name { get; } = name;

    public void Finish() { }
}
