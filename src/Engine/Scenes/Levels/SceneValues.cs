/*
 * Turns the text of a setting into an object of the member's type, or throws a SceneError with the
 * line's number. Numbers, words and assets are finished at once. References and lists stay as
 * plans: LevelCheck tests the names in them, and LevelBuilder resolves them for each object it
 * makes. LevelReader also uses Point directly for places, turns, sizes and lights.
 */
using System.Globalization;
using System.Numerics;
using Lockwork.Engine.Animation;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Audio;
using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Scenes;

/// <summary>Reads the values in a level's text, each as the field wants it.</summary>
internal sealed class SceneValues(AssetArchive archive, Func<string, Template?> templates)
{
    /// <param name="model">Whose clips are meant.</param>
    public object? Read(SceneLine line, Type type, string text, ModelAsset? model)
    {
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            Type item = type.GetGenericArguments()[0];
            // Each part is read as the item type, so "1 2 3, 4 5 6" gives two vectors. An empty
            // text gives an empty list.
            object?[] values = [.. text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(part => Read(line, item, part, model))];
            return new ListPlan(type, values);
        }
        if (type == typeof(string)) return text;
        // The invariant culture makes a text read the same on machines with other regional
        // settings.
        if (type == typeof(int)) return int.TryParse(text, CultureInfo.InvariantCulture, out int whole) ? whole : throw Wrong("a whole number");
        if (type == typeof(float)) return Number(line, text);
        if (type == typeof(bool)) return text switch { "yes" => true, "no" => false, _ => throw Wrong("yes or no") };
        // TryParse also takes bare numbers, so IsDefined is needed to refuse those that no member
        // has.
        if (type.IsEnum) return Enum.TryParse(type, text, ignoreCase: true, out object? word) && Enum.IsDefined(type, word) ? word : throw Wrong("one of " + string.Join(", ", Enum.GetNames(type)));
        if (type == typeof(Vector3)) return Point(line, text.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        // The pattern only gives the array a name and matches each time; a wrong count has thrown
        // in Numbers before.
        if (type == typeof(Color)) return Numbers(4) is var c ? new Color(c[0], c[1], c[2], c[3]) : default;
        if (type == typeof(Rect)) return Numbers(4) is var r ? new Rect(r[0], r[1], r[2], r[3]) : default;
        // The template may not have its plan yet. Naming it here doesn't fill it, so a template
        // can name itself in a setting without holding itself.
        if (type == typeof(Template)) return templates(text) ?? throw Wrong("a template");
        if (type == typeof(AudioClip)) return archive.Clip(text) ?? throw Wrong("a sound of the archive");
        if (type == typeof(Texture)) return archive.Texture(text) ?? throw Wrong("a picture of the archive");
        if (type == typeof(Material)) return archive.Material(text) ?? throw Wrong("a material of the archive");
        // Without a model above there are no clips, and the name is refused.
        if (type == typeof(AnimationClip)) return model?.Clips.FirstOrDefault(clip => clip.Name == text) ?? throw Wrong("a clip of the model");
        // Only the name is kept, as the object may stand further down and differs from copy to
        // copy.
        if (type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component))) return new Reference(line.Number, text, type);
        throw new SceneError(line.Number, $"a {type.Name} can't be written in a level");

        SceneError Wrong(string wanted) => new(line.Number, $"'{text}' isn't {wanted}");

        float[] Numbers(int count)
        {
            string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            return words.Length == count ? [.. words.Select(word => Number(line, word))] : throw Wrong($"{count} numbers");
        }
    }

    /// <summary>
    /// Takes a span so that ReadLines can pass its words without the leading keyword.
    /// </summary>
    public static Vector3 Point(SceneLine line, ReadOnlySpan<string> words) => words.Length == 3
        ? new(Number(line, words[0]), Number(line, words[1]), Number(line, words[2]))
        : throw new SceneError(line.Number, "three numbers are wanted");

    /// <summary>
    /// TryParse accepts "NaN" and "Infinity", so IsFinite keeps them out of positions and sizes.
    /// </summary>
    private static float Number(SceneLine line, string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) ? number : throw new SceneError(line.Number, $"'{text}' isn't a number");
}

/// <summary>A list that each copy gets for itself.</summary>
internal sealed record ListPlan(Type Type, object?[] Values);
