/*
 * Reads a level's text in passes: it registers the templates by name, fills each with a plan,
 * reads the objects of the scene, then has LevelCheck look all names up. Fill, ReadChild,
 * ReadObject and ReadLines call one another as deep as the text goes, and values are read by
 * SceneValues according to the member's type. Templates are filled on demand, so a copy may stand
 * before its template. Count and depth are kept along the way and limit what a short text can grow
 * into. A reader serves for one Read.
 */
using Lockwork.Engine.Assets;
using Lockwork.Engine.Graphics;

namespace Lockwork.Engine.Scenes;

/// <summary>Turns the lines of a level's text into plans. Throws at the first thing that can't be done.</summary>
internal sealed class LevelReader
{
    private const int Version = 1, MostObjects = 10_000;

    private readonly LevelParts parts;
    private readonly AssetArchive archive;
    private readonly SceneValues values;
    private readonly Dictionary<string, (SceneLine Line, Template Template)> templates = [];

    /// <summary>Those that are being read, each within the one before.</summary>
    private readonly HashSet<Template> open = [];

    /// <summary>How many objects each template makes, and how deep templates lie in it.</summary>
    private readonly Dictionary<Template, (int Count, int Depth)> sizes = [];
    /// <summary>
    /// Totals of what is being read now, the scene or one template. Fill sets them aside while it
    /// reads a template.
    /// </summary>
    private int count, depth;

    public LevelReader(LevelParts parts, AssetArchive archive)
    {
        this.parts = parts;
        this.archive = archive;
        // Looks into the table only when a value is read, as it is still empty here.
        values = new SceneValues(archive, name => templates.TryGetValue(name, out var found) ? found.Template : null);
    }

    /// <summary>The objects that stand in the level from its beginning, under one that isn't made.</summary>
    public ObjectPlan Read(Level level, string text)
    {
        SceneLine top = SceneLine.Parse(text);
        // The first line that isn't blank or a comment must be "scene 1", without indentation.
        if (top.Below is not [{ Words: ["scene", var version] }, ..] || version != $"{Version}") throw new SceneError(1, $"this isn't a level of version {Version}");
        SceneLine[] lines = [.. top.Below.Skip(1)];
        foreach (SceneLine line in lines)
        {
            if (line.Words is not ["template", var name]) continue;
            // Entered without plans at first, so that templates can name each other in any order.
            if (!templates.TryAdd(name, (line, new Template(level, name)))) throw new SceneError(line.Number, $"there are two templates {name}");
        }
        // Includes those that nothing copies, since LevelCheck and Level.Place need their plans.
        foreach ((SceneLine line, Template template) in templates.Values) Fill(line, template);

        count = 0;
        var scene = new ObjectPlan("");
        foreach (SceneLine line in lines)
            if (line.Words[0] != "template") scene.Children.Add(ReadChild(line, null));
        var check = new LevelCheck();
        NameTable<ObjectKinds> names = check.Scene(scene);
        foreach ((_, Template template) in templates.Values) check.Template(template, names);
        return scene;
    }

    /// <summary>
    /// Does nothing for a template that is finished. If A copies B and B copies A, the second call
    /// for A finds it still open and throws, where it would otherwise recurse without end. The plan
    /// is assigned only after reading, so a plan that isn't null is complete.
    /// </summary>
    private void Fill(SceneLine line, Template template)
    {
        if (template.Plan != null) return;
        if (!open.Add(template)) throw new SceneError(line.Number, $"{template.Name} would hold itself");
        // Limits the recursion while templates are being read. Finished ones within them aren't
        // open any more; ReadChild counts those by their stored depth.
        CheckDepth(line, open.Count);
        (int, int) before = (count, depth);
        (count, depth) = (0, 0);
        var plan = new ObjectPlan(template.Name);
        ReadObject(line, plan, null);
        template.Plan = plan;
        // Stored apart from the outer totals, so that each copy can add the full size. A template
        // without copies has depth 0, one that copies it has 1.
        sizes[template] = (count, depth);
        (count, depth) = before;
        open.Remove(template);
    }

    /// <param name="model">The nearest one above, whose clips are meant by their names.</param>
    private ObjectPlan ReadChild(SceneLine line, ModelAsset? model)
    {
        switch (line.Words)
        {
            case ["object", var name]:
                var plan = new ObjectPlan(name);
                ReadObject(line, plan, model);
                return plan;
            case ["copy", var of, var name]:
                if (!templates.TryGetValue(of, out var found)) throw new SceneError(line.Number, $"there is no template {of}");
                // Needed before sizes and Plan can be read, as the template may stand further
                // down.
                Fill(found.Line, found.Template);
                (int objects, int below) = sizes[found.Template];
                // A copy costs as much as its template makes: with 4,000 objects each, the third
                // copy brings the count to 12,000 and throws.
                Count(line, objects);
                CheckDepth(line, depth = Math.Max(depth, below + 1));
                var copy = new ObjectPlan(name) { CopyOf = found.Template };
                // Goes past ReadObject, which would count the object a second time. Clips are
                // sought in the template's model first, then in the one above.
                ReadLines(line, copy, found.Template.Plan!.Model ?? model);
                return copy;
            default:
                throw new SceneError(line.Number, $"what is '{line.Text}'?");
        }
    }

    private void ReadObject(SceneLine line, ObjectPlan plan, ModelAsset? model)
    {
        Count(line, 1);
        // Sought before the other lines, because a clip named above the model line needs the model
        // too.
        if (line.Below.Find(below => below.Words[0] == "model") is { } named)
        {
            plan.Model = named.Words is [_, var name] && archive.Model(name) is { } found ? found : throw new SceneError(named.Number, $"the archive has no such model: {named.Text}");
            // The root node is the object itself, counted already: a model of 5 nodes adds 4.
            Count(named, Nodes(found.Root) - 1);
        }
        ReadLines(line, plan, plan.Model ?? model);

        static int Nodes(ModelAsset.Node node) => 1 + node.Children.Sum(Nodes);
    }

    private void ReadLines(SceneLine above, ObjectPlan plan, ModelAsset? model)
    {
        foreach (SceneLine line in above.Below)
        {
            string[] words = line.Words;
            switch (words[0])
            {
                // ReadObject has dealt with it. Below a copy or a node the plan has no model, so
                // the line falls through to ReadChange, which refuses it.
                case "model" when plan.Model != null:
                    break;
                case "at":
                    plan.At = SceneValues.Point(line, words.AsSpan(1));
                    break;
                case "turn":
                    plan.Turn = SceneValues.Point(line, words.AsSpan(1));
                    break;
                case "size":
                    plan.Size = SceneValues.Point(line, words.AsSpan(1));
                    break;
                case "light":
                    System.Numerics.Vector3 light = SceneValues.Point(line, words.AsSpan(1));
                    plan.Light = new Color(light.X, light.Y, light.Z);
                    break;
                // 0 to 31. Anything else, like other lines that miss their condition, ends in the
                // default case and is refused there.
                case "layer" when words.Length == 2 && int.TryParse(words[1], out int layer) && layer is >= 0 and < 32:
                    plan.Layer = layer;
                    break;
                case "tag" when words.Length == 2:
                    plan.Tag = words[1];
                    break;
                case "off" when words.Length == 1:
                    plan.IsOff = true;
                    break;
                case "object" or "copy":
                    plan.Children.Add(ReadChild(line, model));
                    break;
                case "node" when words.Length == 2:
                    plan.Nodes.Add(ReadNode(line, plan, words[1], model));
                    break;
                case "+" when words.Length == 2:
                    var (make, type) = parts.Find(line, words[1]);
                    plan.Components.Add(new ComponentPlan(type, make, [.. line.Below.Select(below => ReadSetting(below, type, below.Setting(), model))]));
                    break;
                default:
                    plan.Changes.Add(ReadChange(line, model));
                    break;
            }
        }
    }

    /// <summary>A component and its field, for copies: <c>Target.hitValue = 10</c>.</summary>
    private (Type, SettingPlan) ReadChange(SceneLine line, ModelAsset? model)
    {
        (string name, string value) = line.Setting();
        // Exactly one dot is allowed in the name; dots in the value don't matter. Whether the
        // object has such a component is left to LevelCheck.
        if (name.Split('.') is not [var component, var field]) throw new SceneError(line.Number, $"what is '{line.Text}'?");
        Type type = parts.Find(line, component).Type;
        return (type, ReadSetting(line, type, (field, value), model));
    }

    private SettingPlan ReadSetting(SceneLine line, Type type, (string Name, string Value) setting, ModelAsset? model)
    {
        System.Reflection.MemberInfo member = parts.Setting(line, type, setting.Name);
        return new SettingPlan(member, values.Read(line, LevelParts.TypeOf(member), setting.Value, model));
    }

    /// <summary>
    /// Follows names such as "arm/hand" from the model's root and notes the place of each among its
    /// siblings, say [1, 0]. Of equal names the first is taken. A node's plan has no model of its
    /// own, so a node line within a node is refused; the longer path is written instead.
    /// </summary>
    private (int[], ObjectPlan) ReadNode(SceneLine line, ObjectPlan owner, string path, ModelAsset? model)
    {
        ModelAsset.Node? node = (owner.Model ?? owner.CopyOf?.Plan!.Model)?.Root;
        var way = new List<int>();
        foreach (string name in path.Split('/'))
        {
            int at = node == null ? -1 : Array.FindIndex(node.Children, child => child.Name == name);
            if (at < 0) throw new SceneError(line.Number, $"the model has no node {path}");
            way.Add(at);
            node = node!.Children[at];
        }
        var plan = new ObjectPlan(node!.Name);
        ReadLines(line, plan, model);
        return ([.. way], plan);
    }

    /// <summary>
    /// A depth of 32 passes, 33 throws.
    /// </summary>
    private static void CheckDepth(SceneLine line, int depth)
    {
        if (depth > SceneLine.Deepest) throw new SceneError(line.Number, "templates lie too deep in each other");
    }

    /// <summary>
    /// The sum can't overflow through copies: the count was at most 10,000 before, and so is each
    /// template's.
    /// </summary>
    private void Count(SceneLine line, int more)
    {
        if ((count += more) > MostObjects) throw new SceneError(line.Number, $"there are more than {MostObjects} objects");
    }
}
