using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>A row of the feed: something that happened, told by the server.</summary>
public class ConfigListItem
{
    /// <summary>When it happened, in Unix seconds. The newest stand first.</summary>
    public int Order { get; protected set; }

    public virtual void Draw(in Rect rect, float alpha) { }
    public virtual void Prepare() { }
    public virtual void Activate() { }

    /// <summary>False when something is missing that the row can't do without.</summary>
    public virtual bool Load(KeyValueConfig config) => false;

    public virtual void HandleTouch() { }
}
