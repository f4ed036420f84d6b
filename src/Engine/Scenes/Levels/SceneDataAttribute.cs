namespace Lockwork.Engine.Scenes;

/// <summary>A level's text may set this field or property. Nothing else is in its reach.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SceneDataAttribute : Attribute;
