using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

// Pictures of the server, and the window that shows one by itself.
public sealed partial class News
{
    /// <summary>A picture by itself, in a window of its own.</summary>
    private Texture? ViewerPicture { get; set; }

    /// <summary>The title of that window.</summary>
    private string ViewerTitle { get; set; } = "";

    private void ForgetPicture() => ViewerPicture = null;

    /// <summary>It has come from the server.</summary>
    private void TakePicture(Texture picture) => ViewerPicture = picture;

    /// <summary>Fetches a picture of the server and shows it by itself.</summary>
    public void ShowPicture(string name, string title)
    {
        ViewerTitle = title;
        FetchPicture(name, MessageSubId.ViewerPicture);
    }

    /// <summary>The picture beside the open piece of news, as large as it is.</summary>
    private void ShareNewsItem()
    {
        if (CurrentNewsEntry is not { } entry) return;
        if (Gui.CurrentLayer == LayerId.NewsEntry) Gui.PopLayer();
        ShowPicture(entry.Text.Replace(SmallPicture, LargePicture), entry.Title);
    }

    /// <summary>A picture of the server, which is shown when it is there.</summary>
    private void FetchPicture(string name, MessageSubId tag)
    {
        app.PushScreen(ScreenId.LoadingPicture);
        WebRequestQueue.Instance.EnqueueGet(app.MainScreen, app.Pictures.PictureAddress(name), tag);
    }
}
