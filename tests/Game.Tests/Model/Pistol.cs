using System.Globalization;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Tests.Model;

/// <summary>Opens the service pistol in a game as a server's answer would have it opened.</summary>
internal static class Pistol
{
    public static string Description => Text(ModelNames.ServicePistol, ModelNames.DescriptionSuffix);

    public static string[] Rows => Text(ModelNames.ServicePistol, ModelNames.RowsSuffix).Split('\n', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>How many of its parts come off: all, or those whose rows have one of these letters.</summary>
    public static int CountParts(string letters = "") =>
        Rows.Select(row => row.Split(' ')).Count(row => row[2] != "-" && (letters == "" || row[3].IndexOfAny([.. letters]) >= 0));

    /// <summary>Its first frame sets it up.</summary>
    /// <param name="rows">Other part rows than its own.</param>
    public static ListeningScene Open(string[]? rows = null) => Open<ListeningScene>(rows);

    /// <inheritdoc cref="Open"/>
    /// <param name="firearm">Another one of the shipped models.</param>
    /// <param name="activity">What it is opened for. The player knows it already: no help comes first.</param>
    public static T Open<T>(string[]? rows = null, string firearm = ModelNames.ServicePistol, SceneActivity activity = SceneActivity.Disassemble)
        where T : ModelScene, new()
    {
        AppController.Instance!.Models.OpenItemAnswer = new KeyValueArg();
        return Place<T>(rows, firearm, activity, "");
    }

    /// <summary>Both stand side by side. Their first frames set them up.</summary>
    public static ModelScene OpenPair(string left, string right)
    {
        AppController.Instance!.Models.OpenItemAnswer = new KeyValueArg();
        ModelScene partner = Place<ModelScene>(null, right, SceneActivity.Compare, Keys.ComparisonSuffixes[1]);
        ModelScene scene = Place<ModelScene>(null, left, SceneActivity.Compare, Keys.ComparisonSuffixes[0]);
        scene.ComparisonPartner = partner;
        return scene;
    }

    private static T Place<T>(string[]? rows, string firearm, SceneActivity activity, string suffix) where T : ModelScene, new()
    {
        Util.SetInt($"scene_help_{GameDefs.SceneActivityName(activity)}_{firearm}", 1);
        T scene = Host.Resources.Model(ModelNames.Folder + firearm)!.Place(firearm).Add<T>();
        scene.StartActivity = activity;
        scene.ItemId = 7;
        scene.VariantSuffix = suffix;
        scene.ModelKey = firearm;
        scene.ItemName = firearm.Replace('_', ' ');
        scene.AnswerDescriptionText = Text(firearm, ModelNames.DescriptionSuffix);
        scene.EdgePackAsset = Host.Resources.Bytes(ModelNames.Folder + firearm + ModelNames.EdgesSuffix);
        scene.PartListText = Text(firearm, ModelNames.StretchedSuffix);
        AppController game = AppController.Instance!;
        if (game.SharedAtlas == null) game.Pictures.LoadSharedPictures();
        game.Tutorial.Step = int.MaxValue;
        game.Models.OpenItemValue = 1_700_000_000;
        Tell(game.Models.OpenItemAnswer!, rows ?? Text(firearm, ModelNames.RowsSuffix).Split('\n', StringSplitOptions.RemoveEmptyEntries), scene.ItemId, game.Models.OpenItemValue, suffix);
        ModelScene.Instance = scene;
        return scene;
    }

    private static string Text(string firearm, string suffix) => Host.Resources.Text(ModelNames.Folder + firearm + suffix)!;

    private static void Tell(KeyValueArg answer, string[] rows, int itemId, int time, string suffix)
    {
        answer.Set(PartRows.CountKey + suffix, rows.Length.ToString(CultureInfo.InvariantCulture));
        for (int i = 0; i < rows.Length; i++)
        {
            string[] tokens = rows[i].Split(' ');
            foreach (string name in tokens[0].Split('|')) answer.Set(PartRows.AliasPrefix + name + suffix, name);
            PartRows.Mask(tokens, i + 1, itemId, time);
            answer.Set(PartRows.RowPrefix + (i + 1).ToString(CultureInfo.InvariantCulture) + suffix, string.Join(' ', tokens));
        }
    }
}
