using System.Numerics;
using System.Reflection;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;
using Lockwork.Engine.Scenes;
using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Scene;

/// <summary>A firearm in the 3D view with all its controls, and a player who knows its parts by name.</summary>
internal sealed class Workbench : IDisposable
{
    /// <param name="challenge">What a challenge performs.</param>
    /// <param name="prepare">What the game has done before it opens a model.</param>
    public Workbench(SceneActivity activity, int width = 1280, int height = 720, string firearm = ModelNames.ServicePistol, SceneActivity challenge = SceneActivity.FreeView,
        Action? prepare = null)
    {
        Game = new TestGame(width, height);
        prepare?.Invoke();
        ModelScene.ChallengeKind = challenge;
        Scene = PistolView.Open(Game, activity, firearm, controls: true);
        // One part after the other, as the tests say.
        Scene.Moves.AutoNext = false;
    }

    public TestGame Game { get; }
    public ModelScene Scene { get; private set; }
    public UiManager Gui => Game.Gui;

    public int Attached => Scene.Run.PartsAttached.Get();

    public ModelPart Part(string name) => (ModelPart)Scene.NodesNamed(name).First();

    /// <summary>Clicks a place where the part is what one sees.</summary>
    public void Click(string part) => Game.Click(PlaceOf(part));

    /// <summary>The same with a finger.</summary>
    public void Touch(string part)
    {
        Finger(0, PlaceOf(part), down: true);
        Lift(0);
    }

    public void Finger(int id, Vector2 place, bool down = false)
    {
        Vector2 pixel = new(place.X * ScreenRenderer.UiScale, ScreenRenderer.EvenHeight - place.Y * ScreenRenderer.UiScale);
        if (down) Host.Input.PressTouch(id, pixel);
        else Host.Input.MoveTouch(id, pixel);
        Game.Step();
    }

    public void Lift(int id)
    {
        Host.Input.ReleaseTouch(id);
        Game.Step();
    }

    /// <summary>Chooses the next part and moves it, and waits for its arrival.</summary>
    public void MoveNext()
    {
        Game.Strike(Engine.Input.Key.H);
        Game.Wait(0.6f);
        Game.Strike(Engine.Input.Key.Space);
        Game.WaitUntil(() => Scene.Moves.MovingParts.Count == 0);
    }

    /// <summary>Chosen by name, and waits for its arrival.</summary>
    public void TakeOff(string part)
    {
        Scene.Selection.SelectPart(Part(part).Object);
        Game.Wait(0.6f);
        Game.Strike(Engine.Input.Key.Space);
        Game.WaitUntil(() => Scene.Moves.MovingParts.Count == 0);
    }

    /// <summary>No part hangs in the air: each is where it belongs on the firearm, or where it lies when it is off.</summary>
    /// <param name="story">What was done.</param>
    public void CheckPlaces(IEnumerable<string> story)
    {
        (Vector3 Place, Quaternion Turn)[] found = [.. Scene.Parts.Select(part => (part.Transform.LocalPosition, part.Transform.LocalRotation))];
        // Carriers come first: they take along what lies in them.
        foreach (ModelPart part in Scene.Parts.Where(part => part.HasFrameRange)) Scene.Moves.SamplePartTrack(part.IsMoved ? part.EndFrame : part.StartFrame, part);
        for (int i = 0; i < found.Length; i++)
        {
            Transform right = Scene.Parts[i].Transform;
            Assert.True(Vector3.Distance(found[i].Place, right.LocalPosition) < 0.01f && MathF.Abs(Quaternion.Dot(found[i].Turn, right.LocalRotation)) > 0.9999f,
                $"{Scene.Parts[i].NodeName} hangs in the air after {string.Join(", ", story)}");
        }
    }

    public void MoveAll()
    {
        bool off = Scene.Moves.IsDisassemblyDirection();
        while (off ? Attached > 0 : Attached < Scene.Run.PartTotal.Get()) MoveNext();
    }

    /// <summary>A button of the open dialog or menu.</summary>
    public void Press(string key)
    {
        Game.Wait(0.4f);
        string caption = Gui.Translate(key);
        UiControl? button = Gui.Controls.FindLast(control => control.Kind == ControlKind.Button && control.Text == caption);
        Assert.True(button != null, $"There is no button '{caption}' on {Scene.CurrentScreen}.");
        Game.Click(button);
        Game.Wait(0.5f);
    }

    /// <summary>Another program's window is in front.</summary>
    public void LookAway() => typeof(ModelScene).GetMethod("OnPause", BindingFlags.Instance | BindingFlags.NonPublic)!.Invoke(Scene, [true]);

    public string TextOf(ElementId element) => Game.Find(element).Text.Trim('\u00A0');

    public Vector2 PlaceOf(string part)
    {
        Bounds bounds = Part(part).Renderer.Bounds;
        Camera eye = Host.Scene.MainCamera!;
        for (int i = 0; i < 400; i++)
        {
            Vector3 offset = new(i % 20 / 10f - 0.95f, i / 20 / 10f - 0.95f, 0);
            Vector3 pixel = eye.WorldToScreen(bounds.Centre + bounds.Extents * offset);
            if (!Host.Physics.Cast(eye.RayThrough(new(pixel.X, pixel.Y)), out var hit) || hit.Object.Name != part) continue;
            Vector2 place = new(pixel.X / ScreenRenderer.UiScale, ScreenRenderer.ScreenHeight - pixel.Y / ScreenRenderer.UiScale);
            if (!UiManager.Instance.IsPointOverGui(place.X, place.Y)) return place;
        }
        throw new InvalidOperationException($"Nothing is seen of the {part}.");
    }

    public void Dispose() => Game.Dispose();
}
