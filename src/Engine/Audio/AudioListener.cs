using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Audio;

/// <summary>The ears of the scene: without one, nothing is heard.</summary>
public sealed class AudioListener : Component
{
    protected internal override void OnCreated() => Host.Speakers.Listeners.Add(this);

    protected internal override void OnDestroyed() => Host.Speakers.Listeners.Remove(this);
}
