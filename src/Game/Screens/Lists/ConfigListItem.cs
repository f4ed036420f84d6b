using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Screens;

/// <summary>A row of the feed: something that happened, told by the server.</summary>
public class ConfigListItem
{
    /// <summary>When it happened, in Unix seconds. The newest stand first.</summary>
    public int Order { get; private set; }

    /// <summary>The row that an entry's type asks for.</summary>
    public static ConfigListItem Create(KeyValueConfig config) =>
        !config.TryGetString(FeedWords.Type, out string type) ? new ConfigListItem() : type switch
        {
            FeedWords.Run => new NewsListItem(),
            FeedWords.Quiet => new GreyNewsListItem(),
            _ => new ConfigListItem(),
        };

    public virtual void Draw(in Rect rect, float alpha) { }
    public virtual void Prepare() { }

    /// <summary>A tap on the row.</summary>
    public virtual void Activate() { }

    /// <summary>False when something is missing that the row can't do without.</summary>
    public virtual bool Load(KeyValueConfig config)
    {
        int order = 0;
        if (!config.TryGetInt(FeedWords.Order, ref order)) return false;
        Order = order;
        return true;
    }

    public virtual void HandleTouch() { }
}
