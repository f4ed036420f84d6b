namespace Lockwork.Game.Online;

// Pictures and texts that the main screens have asked the network for.
public sealed partial class OfflineBatch
{
    internal void DownloadArrived(WebRequest request)
    {
        DevConsole.LogPlain($"{request.Url} for {request.Tag}");
        switch (request.Tag)
        {
            case MessageSubId.NewsPicture:
                Gui.CloseBanner();
                MainDialogs.TakeNewsPicture(request.Texture);
                app.Back();
                break;
            case MessageSubId.ViewerPicture:
                Gui.CloseBanner();
                if (request.Texture is not { } picture)
                {
                    DevConsole.LogPlain("There is no picture at " + request.Url);
                    app.Back();
                    break;
                }
                MainDialogs.ViewerPicture = picture;
                app.PopScreen();
                app.PushScreen(ScreenId.Picture);
                break;
            case MessageSubId.MilestonesText or MessageSubId.SuggestionsText:
                Gui.CloseBanner();
                bool milestones = request.Tag == MessageSubId.MilestonesText;
                if (request.Error == null) MainDialogs.LoadNewsItems(request.Text, milestones);
                else
                {
                    DevConsole.LogPlain($"{request.Url}: {request.Error}");
                    (milestones ? MainDialogs.RecordListB : MainDialogs.RecordListA).EmptyText = "needs_server";
                }
                app.Back();
                break;
        }
    }

    /// <summary>While the player waits for all models, the next one is asked for.</summary>
    internal void ContinueBatch() => BatchStepDue = app.CurrentScreen == ScreenId.UsableItems;

    /// <summary>A model is there for play without a server; the next one may follow.</summary>
    internal void OnStoredModelLoaded(string address, Engine.Assets.AssetArchive? archive, object? state, string? error)
    {
        if (archive == null) DevConsole.LogPlain($"{address} didn't arrive: {error}");
        else
        {
            batchArrived++;
            // It is on the disk now, which is all that was wanted.
            archive.Unload();
        }
        Gui.CloseBanner();
        ContinueBatch();
    }
}
