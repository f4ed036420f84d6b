namespace Lockwork.Content.Models;

/// <summary>The firearms of the game: one for each builder, with all that is told of it in the builder's folder.</summary>
public static class ModelFiles
{
    public static readonly FirearmModel[] All =
        [.. typeof(Firearm).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Firearm))).Select(builder => new FirearmModel(builder)).OrderBy(model => model.Key, StringComparer.Ordinal)];

    public static void Write(OutputFolder folder) => Parallel.ForEach(All, model => Make(folder, model).CopyTo(folder));

    /// <summary>One firearm's files. Its model is made anew only when its builder or its tools have changed; its texts take no time.</summary>
    public static OutputFolder Make(OutputFolder folder, FirearmModel model)
    {
        OutputFolder made = folder.Keep("models/" + model.Key, model.Sources, model.Write);
        model.WriteTexts(made);
        return made;
    }
}
