using System.Numerics;
using Lockwork.Engine.Graphics.Driver;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;

namespace Lockwork.Engine.Graphics;

// What one camera sees.
public sealed partial class Renderer
{
    private readonly Stack<DrawList> spareLists = [];
    private Mesh? skyBall;

    /// <summary>Also while another camera renders, which goes on afterwards.</summary>
    internal void Render(Camera camera, bool tellComponents)
    {
        if (card == null || (camera.Target == null ? screen == null : camera.Target.Disposed)) return;
        Scene scene = camera.Object.Scene;
        (Camera? outerCamera, View? outerView) = (scene.CurrentCamera, view);
        scene.CurrentCamera = camera;
        Drawing.Pen outerPen = Draw.Interrupt();
        DrawList list = spareLists.TryPop(out DrawList? spare) ? spare : new DrawList();
        try
        {
            if (tellComponents) Tell(camera.Object, static c => c.OnBeforeRender(Host.Scene.CurrentCamera!));
            if (!camera.Exists() || camera.Target is { Disposed: true }) return;
            var own = new View(camera, camera.Target?.SurfaceOn(card) ?? screen!);
            Collect(scene, own, list);
            own = own with { IsPlain = list.Count == 0 };

            view = own;
            LookThrough(own, begin: true);
            Draw.Start(own.ToClip);
            if (!own.IsPlain && Expected.Count > 0) DrawExpected(own);
            for (int i = 0; i < list.SolidCount; i++) DrawNow(list[i], own.ToClip);
            if (own.Clear == ClearMode.Sky && scene.Sky != null) DrawSky(scene.Sky, camera, own);
            for (int i = list.SolidCount; i < list.BehindEnd; i++) DrawNow(list[i], own.ToClip);
            if (tellComponents) TellToDraw(camera.Object, static c => c.OnSolidDrawn(Host.Scene.CurrentCamera!));
            Draw.Flush();
            for (int i = list.BehindEnd; i < list.Count; i++) DrawNow(list[i], own.ToClip);
            if (tellComponents) TellToDraw(camera.Object, static c => c.OnAfterRender(Host.Scene.CurrentCamera!));
            Draw.Flush();
            // Materials may show the picture from now on.
            if (camera.Target != null) own.Surface.UsePlain();
        }
        finally
        {
            list.Clear();
            spareLists.Push(list);
            scene.CurrentCamera = outerCamera;
            view = outerView;
            if (outerView is { } outer) LookThrough(outer, begin: false);
            Draw.Resume(outerPen);
        }
    }

    /// <summary>So small that nothing of it is seen.</summary>
    private void DrawExpected(in View own)
    {
        DrawNow(new DrawItem(Cube, 0, Expected[^1], default), own.ToClip);
        Expected.RemoveAt(Expected.Count - 1);
    }

    internal void DrawNow(in DrawItem item, in Matrix4x4 toClip)
    {
        if (card == null || view is not { } v || blind && v.Surface == screen || item.Mesh.OnCard(card) is not { } mesh) return;
        CardProgram program = card.ProgramOf(item.Material);
        program.Use();
        program.SetValues(item.Material, globals);
        program.SetPlace(item.Place * toClip, item.Place * v.ToStudio);
        card.SetState(item.Material.Shader.State, v.Mirrored != item.Place.GetDeterminant() < 0);
        mesh.Draw(item.SubMesh);
    }

    /// <summary>Only where nothing else is.</summary>
    private void DrawSky(Material sky, Camera camera, in View own)
    {
        Matrix4x4.Invert(own.ToCamera, out Matrix4x4 fromCamera);
        Matrix4x4 place = Matrix4x4.CreateScale((camera.Near + camera.Far) / 2) * Matrix4x4.CreateTranslation(fromCamera.Translation);
        DrawNow(new DrawItem(skyBall ??= SkyBall.Make(), 0, sky, place), own.ToClip);
    }

    private void Collect(Scene scene, in View own, DrawList list)
    {
        if (own.Layers == 0) return;
        var frustum = new Frustum(own.ToClip);
        for (int i = 0; i < scene.Renderers.Count; i++)
        {
            MeshRenderer renderer = scene.Renderers[i];
            if (renderer.Mesh == null || (own.Layers >> renderer.Object.Layer & 1) == 0) continue;
            if (!renderer.ActiveInScene || renderer.Bounds is var bounds && !frustum.Sees(bounds)) continue;
            Tell(renderer.Object, static c => c.OnWillBeDrawn(Host.Scene.CurrentCamera!));
            // Only now: what was told may have changed it.
            if (renderer.Mesh is not { } mesh) continue;
            Material[] materials = renderer.SharedMaterials;
            float distance = own.DistanceOf(bounds.Centre);
            for (int part = 0; part < Math.Min(materials.Length, mesh.SubMeshCount); part++)
                if (materials[part] is { } material)
                    list.Add(new DrawItem(mesh, part, material, renderer.Transform.LocalToWorld), distance);
        }
        foreach ((DrawItem item, int layer) in submitted)
        {
            Bounds bounds = item.Mesh.Bounds.Transform(item.Place);
            if ((own.Layers >> layer & 1) != 0 && frustum.Sees(bounds)) list.Add(item, own.DistanceOf(bounds.Centre));
        }
        list.Sort();
    }

    /// <summary>Points the driver at the view's target.</summary>
    /// <param name="begin">Clears it as the camera wants; else an interrupted camera goes on.</param>
    private void LookThrough(in View own, bool begin)
    {
        (bool clearsColor, bool clearsDepth) = (begin && own.ClearsColor, begin && own.ClearsDepth);
        // Textures keep what was drawn into them, for frames that are seen.
        bool dropped = blind && own.Surface == screen;
        card!.DropPixels(dropped);
        if (own.IsPlain || dropped) own.Surface.UsePlain();
        else own.Surface.UseSmooth(keep: !clearsColor || !own.FillsSurface, keepDepth: !clearsDepth || !own.FillsSurface);
        card.SetArea(own.Area, clip: !own.FillsSurface || own.Surface.HasMargin);
        if (clearsColor) card.Clear(own.Background);
        if (clearsDepth) card.ClearDepth();
        // The next camera clears its own.
        if (clearsDepth && own.IsPlain) own.Surface.ForgetDepth();
        card.SetLight(LightIn(own));
    }

    private StudioLight LightIn(in View own)
    {
        var light = new StudioLight { Ambient = Ambient.ToVector4() };
        List<Light> lights = Host.Scene.Lights;
        int found = 0;
        for (int i = 0; i < lights.Count && found < StudioLight.MostLights; i++)
        {
            if (!lights[i].ActiveInScene) continue;
            Vector3 towards = Vector3.TransformNormal(-lights[i].Transform.Forward, own.ToStudio);
            light.Set(found++, towards, lights[i].Color.ToVector4() * lights[i].Intensity);
        }
        return light;
    }

    /// <summary>Each begins with the camera's own view, even after one that failed halfway.</summary>
    private void TellToDraw(SceneObject thing, Action<Component> message)
    {
        IReadOnlyList<Component> components = thing.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not { Enabled: true, Destroyed: false } component) continue;
            (Drawing.Pen, int) mark = Draw.Mark();
            component.Guard(message);
            Draw.Return(mark);
        }
    }

    private static void Tell(SceneObject thing, Action<Component> message)
    {
        IReadOnlyList<Component> components = thing.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is { Enabled: true, Destroyed: false } component) component.Guard(message);
    }
}
