namespace Lockwork.Engine.Animation;

/// <summary>How a clip moves one node. A curve that is missing leaves its part of the pose alone.</summary>
/// <param name="Path">Names from below the playing object down to the node, with '/' between; empty is that object itself.</param>
internal sealed record NodeTrack(string Path, Curve? Position, Curve? Rotation, Curve? Scale);
