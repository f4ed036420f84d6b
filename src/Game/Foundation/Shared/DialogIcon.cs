namespace Lockwork.Game.Foundation;

/// <summary>The pictures of dialogs. Their order is that of the cells on their page.</summary>
public enum DialogIcon
{
    Info, Question, Quiz, Stopwatch, Picture, Tools,
    Warning, Bulletin, Coins, Gear, Account, Search,
    Reward, Calendar, Guide, Update, Success, Key,
    NoConnection, Exit, DownloadFailed, Assembled, Apart, Waiting,
    Range, StorageFull, Unlocked, Card, Paint, Trophy,
    Countdown, Rating,
}
