namespace Lockwork.Content.Models;

/// <summary>The firearms of the game: one for each builder, with all that is told of it in the builder's folder.</summary>
public static class ModelFiles
{
    public static readonly FirearmModel[] All =
        [.. typeof(Firearm).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Firearm))).Select(builder => new FirearmModel(builder)).OrderBy(model => model.Key, StringComparer.Ordinal)];

    public static void Write(OutputFolder folder) => Parallel.ForEach(All, model => Make(folder, model).CopyTo(folder));

    /// <summary>One firearm's files, made anew only when something has changed that it is made from.</summary>
    public static OutputFolder Make(OutputFolder folder, FirearmModel model) => folder.Keep("models/" + model.Key, model.Sources, model.Write);
}
