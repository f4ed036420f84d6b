using System.Globalization;
using System.Text.Json;
using Lockwork.Game.Model;

namespace Lockwork.Server;

/// <summary>Opening firearms, and what is kept of each.</summary>
internal static class Models
{
    private const int MostFavourites = 4000;

    /// <summary>Characters of paint jobs. Everybody waits meanwhile, and who has painted so much was seen to paint before.</summary>
    private const int LongestLookedThrough = 256 << 10;

    private const string StretchedSuffix = "_stretched";

    /// <summary>The player hears of the own best score.</summary>
    private static readonly SceneActivity[] scored = [SceneActivity.TimedStripAndAssemble, SceneActivity.TimingDrill, SceneActivity.SpeedDrill];

    public static void Open(Question question)
    {
        if (question.Item is not { } item)
        {
            question.Refuse(Sentence.NoSuchItem);
            return;
        }
        if (!CanOpen(question, item))
        {
            question.Answer.Put(Keys.Result, AnswerCode.NotUsable);
            return;
        }
        question.Done();
        question.Answer[Keys.View] = question.Asked.Text(Keys.View);
        question.Answer.Put(Keys.Open, 0);
        question.Answer[Keys.Stamp] = Secret.Draw();
        Tell(question, item, question.Asked.Text(Keys.Item));
        if (question.Asked.Text(Keys.Texts) != Keys.SendTexts) return;
        question.Answer.Put(Keys.Statistics, 1);
        TellTexts(question, item);
    }

    /// <summary>All that the game needs to load one model.</summary>
    /// <param name="name">As the game called it.</param>
    /// <param name="number">Behind three of the keys, and <paramref name="suffix"/> behind the others, when there are two models.</param>
    public static void Tell(Question question, Item item, string name, string number = "", string suffix = "")
    {
        Dictionary<string, string> answer = question.Answer;
        answer[Keys.Item + number] = name;
        answer[Keys.Archive + number] = question.Services.ArchiveAddress(item.Key);
        answer[Keys.Seed + number] = question.Files.SeedOf(item.Key);
        answer.Put(Keys.Moves + suffix, item.Facts.Moves);
        answer[Keys.Description + suffix] = question.Files.ModelText(item.Key, ModelNames.DescriptionSuffix);
        answer[Keys.Stretched + suffix] = question.Files.ModelText(item.Key, StretchedSuffix);
        answer[Keys.Paint + suffix] = question.Database.First(
            "SELECT jobs FROM paint WHERE account = $1 AND item = $2", static row => row.GetString(0), question.Player.Id, item.Id) ?? "";
        TellRows(question, item, suffix);
    }

    /// <summary>The item's texts: what each statistic brings, and the target times.</summary>
    public static void Describe(Question question)
    {
        if (question.Item is not { } item)
        {
            question.Refuse(Sentence.NoSuchItem);
            return;
        }
        question.Done();
        question.Answer[Keys.Item] = question.Asked.Text(Keys.Item);
        TellTexts(question, item);
    }

    /// <summary>The player's own. A run can change them, and the game asks for the other texts only once.</summary>
    public static void TellBestScores(Question question, Item item)
    {
        for (int i = 0; i < scored.Length; i++)
        {
            long best = question.Database.Number("SELECT max(score) FROM run WHERE account = $1 AND item = $2 AND activity = $3",
                question.Player.Id, item.Id, (int)scored[i]);
            if (best > 0) question.Answer[Pairs.Key(Keys.Note, i + 1)] = best.ToString("N0", CultureInfo.InvariantCulture);
        }
    }

    /// <summary>The model is on the screen.</summary>
    public static void NoteOpened(Question question)
    {
        question.Player.Opened = question.Now;
        if (question.Item is { } item)
            question.Database.Do("INSERT INTO opening VALUES ($1, 1) ON CONFLICT DO UPDATE SET times = times + 1", item.Id);
        question.Done();
    }

    /// <summary>The model was left. No more time counts than has passed.</summary>
    public static void NoteClosed(Question question)
    {
        Account player = question.Player;
        if (player.Opened > 0) player.PlaySeconds += Math.Clamp(question.Asked.Int(Keys.Seconds), 0, Math.Max(0, question.Now - player.Opened));
        player.Opened = 0;
        question.Done();
    }

    /// <summary>Kept as it came; without any jobs the item is as new.</summary>
    public static void KeepPaint(Question question)
    {
        if (question.Item is { } item)
        {
            string jobs = question.Asked.Text(Keys.Jobs);
            if (jobs.Length > 0 && !question.Services.Database.HasRoom())
            {
                question.Refuse(Sentence.NoRoom);
                return;
            }
            if (jobs.Length == 0) question.Database.Do("DELETE FROM paint WHERE account = $1 AND item = $2", question.Player.Id, item.Id);
            else question.Database.Do("INSERT INTO paint VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET jobs = $3", question.Player.Id, item.Id, jobs);
            if (!Achievements.Has(question.Player, AchievementKind.FirstDesign) && HasPainted(jobs)) Achievements.Earn(question, AchievementKind.FirstDesign);
            Achievements.Check(question);
        }
        question.Done();
    }

    /// <summary>Designs of others lie among the player's own once he has opened them.</summary>
    private static bool HasPainted(string jobs)
    {
        try
        {
            byte[] packed = Convert.FromBase64String(jobs);
            if (Packing.TakesLong(packed, LongestLookedThrough)) return false;
            using JsonDocument store = JsonDocument.Parse(Packing.Unpack(packed, LongestLookedThrough));
            return store.RootElement.EnumerateObject().Any(static job => job.Value.ValueKind == JsonValueKind.Object
                && !job.Value.TryGetProperty(PaintKeys.Foreign, out _) && job.Value.TryGetProperty(PaintKeys.Zones, out JsonElement zones) && zones.GetArrayLength() > 0);
        }
        catch (Exception)
        {
            // Whatever a damaged or hostile text makes the unpacking throw.
            return false;
        }
    }

    public static void KeepFavourites(Question question)
    {
        string[] ids = question.Asked.Text(Keys.Items).Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        question.Player.Favourites = string.Join(' ', ids.Where(static id => Util.IsInt(id)).Take(MostFavourites));
        question.Done();
    }

    /// <summary>The range's level, once there is one.</summary>
    public static void OpenRange(Question question)
    {
        if (question.Item is not { } item || !question.Files.HasArchive(item.Level) || !CanOpen(question, item))
        {
            question.Answer.Put(Keys.Result, AnswerCode.NotUsable);
            return;
        }
        question.Done();
        question.Answer[Keys.Key] = Secret.Draw();
        question.Answer[Keys.Archive] = question.Services.ArchiveAddress(item.Level);
        question.Answer[Keys.Item] = question.Asked.Text(Keys.Item);
        TellTexts(question, item);
    }

    /// <summary>
    /// What the game works out as well: the two must agree, or a button opens nothing. Every firearm can be tried
    /// before it is bought, and the game doesn't ask for that.
    /// </summary>
    private static bool CanOpen(Question question, Item item)
    {
        Account player = question.Player;
        return question.Fresh.HasEverything || player.Right > Right.Player
            || item.Id >= LevelProgress.FirstSpecialItem || item.IsGift || player.Owns(item.Id) || item.IsBrowsable || item.Facts.IsFree;
    }

    private static void TellTexts(Question question, Item item)
    {
        for (int i = 0; i < Words.Statistics.Length; i++) question.Answer[Words.Statistics[i]] = item.Facts.Rewards[i];
        for (int i = 0; i < item.Facts.Targets.Length; i++) question.Answer[Pairs.Key(Keys.Target, i + 1)] = item.Facts.Targets[i];
        TellBestScores(question, item);
    }

    /// <summary>The numbers of the rows are masked with the time that the answer repeats.</summary>
    private static void TellRows(Question question, Item item, string suffix)
    {
        int time = question.Asked.Int(Keys.Time), count = 0;
        string rows = question.Files.ModelText(item.Key, ModelNames.RowsSuffix);
        foreach (string line in rows.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            string[] tokens = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            foreach (string node in tokens[0].Split('|')) question.Answer[PartRows.AliasPrefix + node + suffix] = node;
            PartRows.Mask(tokens, ++count, item.Id, time);
            question.Answer[Pairs.Key(PartRows.RowPrefix, count) + suffix] = string.Join(' ', tokens);
        }
        question.Answer.Put(PartRows.CountKey + suffix, count);
    }
}
