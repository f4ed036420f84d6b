/*
 * Loads a level's text into the scene and takes its objects out again. Load has the whole text
 * read and checked before Fill makes the first object, so a SceneError is logged and answered with
 * null before anything is made. Place adds copies of templates later through the same Fill, with
 * the level's names still in reach. Unload finds what to destroy by the level noted on each
 * object.
 */
using System.Numerics;
using Lockwork.Engine.Assets;
using Lockwork.Engine.Platform;

namespace Lockwork.Engine.Scenes;

/// <summary>A part of the scene that came from a text in an archive, and can be taken away again.</summary>
public sealed class Level
{
    private readonly Scene scene;
    private readonly NameTable<SceneObject> names = new(null);

    private Level(Scene scene, string name)
    {
        this.scene = scene;
        Name = name;
    }

    public string Name { get; }

    /// <summary>Takes away everything that came with the level or was placed by it since, wherever it lies now.</summary>
    public void Unload()
    {
        // One DestroyNow may shorten the list by several, so the index is held to the new count:
        // if 10 objects lose 4 at index 7, the next is 5.
        for (int i = scene.Objects.Count - 1; i >= 0; i = Math.Min(i, scene.Objects.Count) - 1)
            if (scene.Objects[i].Level == this) scene.Objects[i].DestroyNow();
        Host.Clock.Scale = 1;
        Host.Graphics.Expected.Clear();
    }

    internal static Level? Load(Scene scene, AssetArchive archive, string name)
    {
        var level = new Level(scene, name);
        try
        {
            string text = archive.SceneText(name) ?? throw new SceneError(0, "the archive has no such level");
            ObjectPlan plan = new LevelReader(scene.LevelParts, archive).Read(level, text);
            level.Fill(builder =>
            {
                foreach (ObjectPlan child in plan.Children) builder.Make(child, null, level.names);
            });
            Host.Graphics.Expected.AddRange(archive.ModelMaterials().OrderBy(static material => material.MainTexture?.Size ?? 0));
            return level;
        }
        catch (SceneError e)
        {
            Host.Log.Error($"{name}.scene, line {e.Line}: {e.Message}");
            return null;
        }
    }

    internal SceneObject Place(Template template, Vector3 position, Quaternion rotation)
    {
        SceneObject? placed = null;
        Fill(builder =>
        {
            // Its own table lets several placed copies use the same names, while names unknown
            // there lead to the level's objects. Position and rotation are set before Finish runs
            // OnCreated.
            placed = builder.Make(template.Plan!, null, new NameTable<SceneObject>(names));
            placed.Transform.Position = position;
            placed.Transform.Rotation = rotation;
        });
        return placed!;
    }

    private void Fill(Action<LevelBuilder> make)
    {
        // Put back even after an exception, so that a Fill within another hands the scene back to
        // the outer level.
        Level? before = scene.Filling;
        scene.Filling = this;
        try
        {
            var builder = new LevelBuilder();
            make(builder);
            builder.Finish();
        }
        finally
        {
            scene.Filling = before;
        }
    }
}
