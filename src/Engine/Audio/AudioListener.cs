using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Audio;

/// <summary>The ears of the scene: without one, nothing is heard.</summary>
public sealed class AudioListener : Component;
