/*
 * Walks plans in the manner of LevelBuilder, but with lists of component types in place of
 * objects, so that bad names are found before anything is made. Visit enters names and types at
 * once and returns the lookups as an action, which runs when the walk is over. LevelReader calls
 * Scene first, then hands its table to Template for each template. A change to how LevelBuilder
 * scopes names or adds components has to be repeated here.
 */
using Lockwork.Engine.Animation;
using Lockwork.Engine.Assets;

namespace Lockwork.Engine.Scenes;

/// <summary>What kinds of components an object will have.</summary>
internal sealed class ObjectKinds : List<Type>;

/// <summary>Goes through a level's plans as their making would, and throws where a name leads to nothing.</summary>
internal sealed class LevelCheck
{
    public NameTable<ObjectKinds> Scene(ObjectPlan scene)
    {
        var names = new NameTable<ObjectKinds>(null);
        Action look = () => { };
        // Lookups are only gathered here, so the first object may refer to the last.
        foreach (ObjectPlan child in scene.Children) look += Visit(child, names);
        look();
        return names;
    }

    /// <summary>
    /// Templates are checked on their own too, even if nothing copies them, because Level.Place can
    /// make them later, with the level's names around them.
    /// </summary>
    public void Template(Template template, NameTable<ObjectKinds> scene)
    {
        var names = new NameTable<ObjectKinds>(scene);
        Visit(template.Plan!, names)();
    }

    /// <returns>Looks the references up, once all names are known.</returns>
    private static Action Visit(ObjectPlan plan, NameTable<ObjectKinds> names)
    {
        Action look = () => { };
        ObjectKinds shape;
        if (plan.CopyOf is { } template)
        {
            var inner = new NameTable<ObjectKinds>(names);
            look += Visit(template.Plan!, inner);
            // Visit returns no types, so they are fetched under the name that the template's plan
            // entered. Copy and template name then share one list, and components that the copy
            // adds show up under both.
            shape = inner.Find(template.Name)!;
            inner.Set(plan.Name, shape);
            names.Set(plan.Name, shape);
            names = inner;
        }
        else
        {
            shape = [];
            if (plan.Model != null)
            {
                // Stands for the player that LevelBuilder.Add expects on a model, so changes and
                // references to it pass.
                shape.Add(typeof(AnimationPlayer));
                OfferNodes(plan.Model.Root, names);
            }
            names.Set(plan.Name, shape);
        }
        return look + VisitRest(plan, shape, names);
    }

    private static Action VisitRest(ObjectPlan plan, ObjectKinds shape, NameTable<ObjectKinds> names)
    {
        Action look = () => { };
        foreach (ComponentPlan component in plan.Components)
        {
            shape.Add(component.Type);
            foreach (SettingPlan setting in component.Settings) look += () => Look(setting.Value, names);
        }
        foreach ((Type type, SettingPlan setting) in plan.Changes)
        {
            look += () =>
            {
                // The test runs late, when the list holds all components, and a derived type will
                // do. The plan keeps no line for a change, hence the 0.
                if (!shape.Exists(type.IsAssignableFrom)) throw new SceneError(0, $"{plan.Name} has no {type.Name}");
                Look(setting.Value, names);
            };
        }
        foreach (ObjectPlan child in plan.Children) look += Visit(child, names);
        foreach ((_, ObjectPlan node) in plan.Nodes) look += VisitRest(node, names.Find(node.Name)!, names);
        return look;
    }

    private static void OfferNodes(ModelAsset.Node node, NameTable<ObjectKinds> names)
    {
        foreach (ModelAsset.Node child in node.Children)
        {
            names.Offer(child.Name, child.Mesh != null ? [typeof(MeshRenderer)] : []);
            OfferNodes(child, names);
        }
    }

    /// <summary>
    /// Other values pass, since SceneValues has already finished them. For a SceneObject the name
    /// alone is enough; for a component the object must have that type or one derived from it.
    /// </summary>
    private static void Look(object? value, NameTable<ObjectKinds> names)
    {
        if (value is ListPlan list)
        {
            foreach (object? item in list.Values) Look(item, names);
        }
        else if (value is Reference reference)
        {
            if (names.Find(reference.Name) is not { } shape) throw new SceneError(reference.Line, $"nothing is called {reference.Name}");
            if (reference.Type != typeof(SceneObject) && !shape.Exists(reference.Type.IsAssignableFrom))
                throw new SceneError(reference.Line, $"{reference.Name} has no {reference.Type.Name}");
        }
    }
}
