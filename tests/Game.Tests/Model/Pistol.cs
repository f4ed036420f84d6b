using System.Globalization;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Model;

/// <summary>Opens the service pistol in a game as a server's answer would have it opened.</summary>
internal static class Pistol
{
    private const string Name = ModelNames.Folder + ModelNames.ServicePistol;

    public static string Description => Host.Resources.Text(Name + ModelNames.DescriptionSuffix)!;

    public static string[] Rows => Host.Resources.Text(Name + ModelNames.RowsSuffix)!.Split('\n', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Its first frame sets it up.</summary>
    /// <param name="rows">Other part rows than its own.</param>
    public static ListeningScene Open(string[]? rows = null) => Open<ListeningScene>(rows);

    /// <inheritdoc cref="Open"/>
    public static T Open<T>(string[]? rows = null) where T : ModelScene, new()
    {
        T scene = Host.Resources.Model(Name)!.Place(ModelNames.ServicePistol).Add<T>();
        scene.ItemId = 7;
        scene.ModelKey = ModelNames.ServicePistol;
        scene.AnswerDescriptionText = Description;
        scene.EdgePackAsset = Host.Resources.Bytes(Name + ModelNames.EdgesSuffix);
        scene.PartListText = "";
        AppController.Instance!.OpenItemValue = 1_700_000_000;
        AppController.Instance.OpenItemAnswer = Answer(rows ?? Rows, scene.ItemId, AppController.Instance.OpenItemValue);
        ModelScene.Instance = scene;
        return scene;
    }

    private static KeyValueArg Answer(string[] rows, int itemId, int time)
    {
        var answer = new KeyValueArg();
        answer.Set(PartRows.CountKey, rows.Length.ToString(CultureInfo.InvariantCulture));
        for (int i = 0; i < rows.Length; i++)
        {
            string[] tokens = rows[i].Split(' ');
            foreach (string name in tokens[0].Split('|')) answer.Set(PartRows.AliasPrefix + name, name);
            PartRows.Mask(tokens, i + 1, itemId, time);
            answer.Set(PartRows.RowPrefix + (i + 1).ToString(CultureInfo.InvariantCulture), string.Join(' ', tokens));
        }
        return answer;
    }
}
