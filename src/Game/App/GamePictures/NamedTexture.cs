using Lockwork.Engine.Graphics;

namespace Lockwork.Game.App;

/// <summary>A picture beside the first dialogs.</summary>
/// <param name="Title">A text key, as the caption.</param>
public sealed record NamedTexture(Texture Picture, string Title, string Caption);
