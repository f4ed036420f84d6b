namespace Lockwork.Game.App;

// Pictures and texts that the main screens have asked the network for.
public partial class AppController
{
    private void DownloadArrived(WebRequest request)
    {
        DevConsole.LogPlain($"{request.Url} for {request.Tag}");
        switch (request.Tag)
        {
            case MessageSubId.NewsPicture:
                Gui.CloseBanner();
                MainDialogs.TakeNewsPicture(request.Texture);
                Back();
                break;
            case MessageSubId.ViewerPicture:
                Gui.CloseBanner();
                if (request.Texture is not { } picture)
                {
                    DevConsole.LogPlain("There is no picture at " + request.Url);
                    Back();
                    break;
                }
                MainDialogs.ViewerPicture = picture;
                PopScreen();
                PushScreen(ScreenId.Picture);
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
                Back();
                break;
        }
    }

    /// <summary>While the player waits for all models, the next one is asked for.</summary>
    private void ContinueBatch() => BatchStepDue = CurrentScreen == ScreenId.UsableItems;

    /// <summary>A model is there for play without a server; the next one may follow.</summary>
    private void OnStoredModelLoaded(string address, Engine.Assets.AssetArchive? archive, object? state, string? error)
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
