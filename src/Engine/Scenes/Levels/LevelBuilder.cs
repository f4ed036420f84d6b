/*
 * Turns checked plans into scene objects. Make walks a plan and those below it, makes objects and
 * components at once, but only collects the settings, each with the name table that applies to it.
 * Finish must come after the last Make: it then resolves references, adds the components to the
 * scene and runs OnCreated. Names and component types aren't checked again here, since LevelCheck
 * has gone through the same plans before.
 */
using System.Collections;
using Lockwork.Engine.Animation;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Physics;

namespace Lockwork.Engine.Scenes;

/// <summary>Makes objects after their plans: first all of them, then their values, then their creation steps run.</summary>
internal sealed class LevelBuilder
{
    private readonly List<Component> made = [];
    private readonly List<(Component Component, SettingPlan Setting, NameTable<SceneObject> Names)> settings = [];

    /// <summary>
    /// A copy is made in two rounds on one object: the inner Make fills it after the template's
    /// plan, then Fill applies the copy's own lines. Settings are set in the order collected, so if
    /// the template says 5 and the copy 10, 10 remains.
    /// </summary>
    public SceneObject Make(ObjectPlan plan, SceneObject? parent, NameTable<SceneObject> names)
    {
        SceneObject made;
        if (plan.CopyOf is { } template)
        {
            var inner = new NameTable<SceneObject>(names);
            made = Make(template.Plan!, parent, inner);
            made.Name = plan.Name;
            // The copy's name is known inside and outside, but names within the template stay in
            // the inner table, so two copies don't overwrite each other's.
            inner.Set(plan.Name, made);
            names.Set(plan.Name, made);
            names = inner;
        }
        else
        {
            made = plan.Model?.Place(plan.Name, parent) ?? new SceneObject(plan.Name, parent);
            if (plan.Model != null) OfferNodes(made, names);
            names.Set(plan.Name, made);
        }
        Fill(made, plan, names);
        return made;
    }

    public void Finish()
    {
        // Waits until all objects exist, so a reference may name one that stands further down in
        // the text.
        foreach ((Component component, SettingPlan setting, NameTable<SceneObject> names) in settings)
            LevelParts.Set(component, setting.Member, Find(setting.Value, names));
        foreach (Component component in made) component.Object.Scene.Added(component);
        // An OnCreated that ran earlier in this loop may have destroyed a component that is still
        // to come.
        foreach (Component component in made)
            if (!component.Destroyed) component.Guard(static c => c.OnCreated());
    }

    /// <summary>
    /// The order matters: layer and light are applied before the plan's own children are made.
    /// Those take the layer over in their own Fill, and aren't multiplied by the light. A copy
    /// doesn't take the layer from above here, as that would overwrite one that its template set.
    /// </summary>
    private void Fill(SceneObject thing, ObjectPlan plan, NameTable<SceneObject> names)
    {
        if (plan.IsOff) thing.Active = false;
        Transform place = thing.Transform;
        if (plan.At is { } at) place.LocalPosition = at;
        if (plan.Turn is { } turn) place.LocalEulerAngles = turn;
        if (plan.Size is { } size) place.LocalScale = size;
        if (plan.Tag is { } tag) thing.Tag = tag;
        // What lies below takes it over, until its own plan says otherwise.
        if (plan.Layer is { } layer) SetLayer(thing, layer);
        else if (plan.CopyOf == null && thing.Parent is { Layer: not 0 } above) SetLayer(thing, above.Layer);
        if (plan.Light is { } light)
            foreach (MeshRenderer renderer in thing.FindAll<MeshRenderer>())
                foreach (Material material in renderer.Materials) material.Color *= light;
        foreach (ComponentPlan component in plan.Components) Add(thing, component, names);
        // First also finds components added just above, and those of a derived type.
        foreach ((Type type, SettingPlan setting) in plan.Changes)
            settings.Add((thing.Components.First(type.IsInstanceOfType), setting, names));
        foreach ((int[] way, ObjectPlan node) in plan.Nodes)
        {
            // A way of [0, 2] leads to thing.Children[0].Children[2].
            SceneObject to = thing;
            foreach (int child in way) to = to.Children[child];
            Fill(to, node, names);
        }
        foreach (ObjectPlan child in plan.Children) Make(child, thing, names);
    }

    private void Add(SceneObject thing, ComponentPlan plan, NameTable<SceneObject> names)
    {
        // A model brings its own player.
        Component? component = plan.Type == typeof(AnimationPlayer) ? thing.Get<AnimationPlayer>() : null;
        // A player found on the object only receives the settings. It doesn't join made, so Finish
        // runs no OnCreated for it.
        if (component == null)
        {
            component = plan.Make();
            component.Attach(thing);
            thing.Insert(component);
            made.Add(component);
        }
        if (component is MeshCollider collider) collider.Mesh = thing.Get<MeshRenderer>()?.Mesh;
        foreach (SettingPlan setting in plan.Settings) settings.Add((component, setting, names));
    }

    /// <summary>
    /// Parents come before their children, and the first of several equal names stays. The top node
    /// is left out, as Make enters it under the plan's name.
    /// </summary>
    private static void OfferNodes(SceneObject above, NameTable<SceneObject> names)
    {
        foreach (SceneObject child in above.Children)
        {
            names.Offer(child.Name, child);
            OfferNodes(child, names);
        }
    }

    private static void SetLayer(SceneObject thing, int layer)
    {
        thing.Layer = layer;
        foreach (SceneObject child in thing.Children) SetLayer(child, layer);
    }

    /// <summary>
    /// A list is built anew at each call, so copies made from one plan don't share it. A reference
    /// becomes the object itself or its first component of the wanted type.
    /// </summary>
    private static object? Find(object? value, NameTable<SceneObject> names)
    {
        switch (value)
        {
            case Reference reference:
                SceneObject found = names.Find(reference.Name)!;
                return reference.Type == typeof(SceneObject) ? found : found.Components.First(reference.Type.IsInstanceOfType);
            case ListPlan plan:
                var list = (IList)Activator.CreateInstance(plan.Type)!;
                foreach (object? item in plan.Values) list.Add(Find(item, names));
                return list;
            default:
                return value;
        }
    }
}
