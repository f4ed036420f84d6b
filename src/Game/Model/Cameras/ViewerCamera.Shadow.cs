using System.Globalization;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.Model;

// The soft shadow on the floor. It is made once, from what the model looks like from below, and then only drawn.
public sealed partial class ViewerCamera
{
    /// <summary>How much further than the model the shadow reaches.</summary>
    private const float ShadowMargin = 1.2f;

    private Material shadowMaterial = null!;

    /// <summary>The banner on screen is the shadow's.</summary>
    private bool isAnnounced;

    public ShadowBakeState ShadowState { get; private set; }

    /// <summary>The box that throws the shadow; its horizontal radius is that of the shadow.</summary>
    private BoundsBox? ShadowBounds { get; set; }

    private ConsoleVariable BlurPasses { get; set; } = null!;

    /// <summary>Below 1 strengthens the shadow's faint rim.</summary>
    private ConsoleVariable BlurGamma { get; set; } = null!;

    public void SetShadowState(bool on)
    {
        if (isAnnounced) UiManager.Instance.CloseBanner();
        isAnnounced = false;
        ShadowState = on ? ShadowBakeState.Requested : ShadowBakeState.Off;
    }

    /// <summary>The model has changed. No banner tells of it: it would come with each thing that is switched, and take the next click.</summary>
    public void RebakeShadow()
    {
        if (ShadowState == ShadowBakeState.Ready) ShadowState = ShadowBakeState.Baking;
    }

    /// <summary>Switches the shadow from the console, and says how far it has come.</summary>
    private void ExecuteCommand(ConsoleCommand command, string[] arguments)
    {
        if (command.Id != CommandId.GroundShadow) return;
        if (arguments.Length > 1) SetShadowState(arguments[1] != "0");
        DevConsole.Log($"The model's shadow: {ShadowState}");
    }

    private void PrepareShadow()
    {
        shadowMaterial = Material.Create(ModelShaders.FloorShadow)!;
        DevConsole.AddCommand("ground_shadow", new ViewCommandModule(this), CommandId.GroundShadow);
        BlurPasses = DevConsole.RegisterVariable("shadow_blur_passes", ConsoleVariableType.Int, "40");
        BlurGamma = DevConsole.RegisterVariable("shadow_blur_gamma", ConsoleVariableType.Float, "0.99");
    }

    private void StepShadow()
    {
        if (ModelScene.Instance is not { } scene)
        {
            // It was the closed model's: the next one throws its own.
            if (ShadowState != ShadowBakeState.Off) SetShadowState(true);
            return;
        }
        switch (ShadowState)
        {
            case ShadowBakeState.Requested:
                UiManager.Instance.ShowBanner("banner_shadow");
                isAnnounced = true;
                ShadowState = ShadowBakeState.Baking;
                break;
            case ShadowBakeState.Baking:
                // One that fails isn't tried again.
                SetShadowState(false);
                BakeGroundShadow(scene);
                ShadowState = ShadowBakeState.Ready;
                break;
        }
        if (ShadowState == ShadowBakeState.Ready) DrawShadowQuad();
    }

    private void BakeGroundShadow(ModelScene scene)
    {
        BoundsBox box = scene.Camera.Measure();
        DevConsole.Log(string.Create(CultureInfo.InvariantCulture, $"The shadow's model has the radius {box.HorizontalRadius}"));
        int size = box.HorizontalRadius < 10 ? 128 : 256;
        box.HorizontalRadius *= ShadowMargin;

        using var target = new RenderTexture(size, size, smooth: false);
        RenderFromBelow(scene, box, target);
        Texture shadow = target.Read();
        BlurAlpha(shadow, Math.Min(BlurPasses.GetInt(), MostBlurPasses), BlurGamma.GetFloat());
        shadowMaterial.MainTexture?.Dispose();
        shadowMaterial.MainTexture = shadow;
        ShadowBounds = box;
    }

    private static void RenderFromBelow(ModelScene scene, BoundsBox box, RenderTexture target)
    {
        var eye = new SceneObject("Shadow camera");
        ModelNode[] marks = [.. scene.Nodes.Where(node => node.Object.Active && node.HasStateFlag(NodeFlags.Marker))];
        try
        {
            foreach (ModelNode mark in marks) mark.Object.Active = false;
            eye.Transform.Position = box.Centre with { Y = box.Min.Y - 5 };
            eye.Transform.EulerAngles = new(-90, 0, 0);
            var camera = eye.Add<Camera>();
            camera.Background = Color.Clear;
            // Not the floor itself.
            camera.Layers = ~(1 << ModelLayers.Untouched);
            camera.Orthographic = true;
            camera.OrthographicSize = box.HorizontalRadius;
            camera.Target = target;
            camera.Render();
        }
        finally
        {
            foreach (ModelNode mark in marks) mark.Object.Active = true;
            eye.DestroyNow();
        }
    }

    /// <summary>Not from under the floor, nor without one, unless the firearm stands in the player's own room.</summary>
    private void DrawShadowQuad()
    {
        if (!SettingsModule.FloorShown && !CameraBackdrop.IsLiveCameraPlaying) return;
        if (ShadowBounds is not { } box || ModelScene.Instance is not { } scene) return;
        float height = box.Min.Y + scene.Description.Offsets[scene.Backdrop.GetTurnIndex()];
        if (Transform.Position.Y < height) return;
        shadowMaterial.Color = Palette.White60;
        Drawing draw = Host.Draw;
        draw.Use(shadowMaterial);
        draw.Begin(Shape.Quads);
        // Seen from below, the picture's top is where z is lowest.
        AddCorner(-1, -1);
        AddCorner(-1, 1);
        AddCorner(1, 1);
        AddCorner(1, -1);
        draw.End();

        void AddCorner(int x, int z)
        {
            draw.TexCoord((1 + x) / 2, (1 - z) / 2);
            draw.Vertex(new(box.Centre.X + x * box.HorizontalRadius, height, box.Centre.Z + z * box.HorizontalRadius));
        }
    }

    /// <summary>Brings the view's console command here.</summary>
    private sealed class ViewCommandModule(ViewerCamera camera) : CommandModule
    {
        public override void ExecuteCommand(ConsoleCommand command, string[] arguments) => camera.ExecuteCommand(command, arguments);
    }
}
