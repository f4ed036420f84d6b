using System.Globalization;
using System.Numerics;

namespace Lockwork.Game.Scene;

// How the model stands: turned before a live picture, looked over when it is aimed, and moved about by developers.
public partial class SceneBackdrop
{
    private const float AimLens = 35, AimDistance = 10, AimYaw = 180;

    /// <summary>Seconds after the last nudge until the server hears of it.</summary>
    private const float PlacementDelay = 1;

    private static readonly (ElementId Element, Vector3 Way)[] nudges =
    [
        (ElementId.FirstNudge, Vector3.UnitY), (ElementId.FirstNudge + 1, -Vector3.UnitY), (ElementId.FirstNudge + 2, Vector3.UnitZ),
        (ElementId.FirstNudge + 3, -Vector3.UnitZ), (ElementId.FirstNudge + 4, -Vector3.UnitX), (ElementId.FirstNudge + 5, Vector3.UnitX),
    ];

    /// <summary>In steps; the last turns by a right angle.</summary>
    private static readonly int[] turns = [-1, 1, -2, 2, -10, 10];

    private static readonly string[] nudgeCaptions = ["+y", "-y", "+z", "-z", "-x", "+x", "-1", "+1", "-2", "+2", "-10", "+10", "90"];

    private readonly ConsoleVariable nudgeStep = DevConsole.RegisterVariable("nudge_step", ConsoleVariableType.Float, "0.25", ConsoleVariableFlags.SetByContent),
        turnStep = DevConsole.RegisterVariable("turn_step", ConsoleVariableType.Float, "1", ConsoleVariableFlags.SetByContent);

    /// <summary>Where the player looked from before aiming; null while nobody aims.</summary>
    private ViewPose? poseBeforeAiming;
    private float lensBeforeAiming;

    private void ApplyModelOrientation()
    {
        Quaternion yaw = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(scene.Description.SettingC));
        bool left = Has(BackdropFlags.TurnedLeft), right = Has(BackdropFlags.TurnedRight);
        scene.Transform.Position = Vector3.Zero;
        scene.Transform.Rotation = left || right ? Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(left ? -90 : 90)) * yaw : yaw;
        if (left || right) scene.Transform.Position = new(0, 0, -scene.Camera.Measure().Centre.Z);
        ViewerCamera.Instance?.RebakeShadow();
    }

    /// <summary>While the firearm is aimed, the player looks along it.</summary>
    private void ShowInspectView()
    {
        if (ViewerCamera.Instance is not { Orbit: var orbit, Camera: { } camera }) return;
        if (!Has(BackdropFlags.Aims))
        {
            if (poseBeforeAiming is not { } pose) return;
            orbit.SetPose(pose);
            camera.FieldOfView = lensBeforeAiming;
            poseBeforeAiming = null;
            return;
        }
        if (poseBeforeAiming == null)
        {
            poseBeforeAiming = new ViewPose();
            poseBeforeAiming.CopyFrom(orbit);
            lensBeforeAiming = camera.FieldOfView;
        }
        camera.FieldOfView = AimLens;
        orbit.MoveTo(scene.Description.ModelOffset, AimDistance, 0, new Vector2(AimYaw, 0));
    }

    /// <summary>0 for a model that stands upright, 1 and 2 for one that lies on its right or left side.</summary>
    public int GetTurnIndex() => Has(BackdropFlags.TurnedRight) ? 1 : Has(BackdropFlags.TurnedLeft) ? 2 : 0;

    /// <summary>For developers, while the model stands before a live picture.</summary>
    internal static void BuildPlacementButtons()
    {
        if (AppController.Instance?.IsDeveloperMode() != true) return;
        const int width = 36, height = 20;
        int x = (ScreenRenderer.ScreenWidth - nudgeCaptions.Length * (width + 2)) / 2, y = ScreenRenderer.ScreenHeight - 70;
        for (int i = 0; i < nudgeCaptions.Length; i++, x += width + 2)
            UiManager.Instance.CreateButton(ElementId.FirstNudge + i, (x, y, width, height), UiManager.Finished(nudgeCaptions[i]), SceneHud.ButtonLook, LayerId.SceneHud);
    }

    internal bool NudgeModel(ElementId element)
    {
        if (element is < ElementId.FirstNudge or > ElementId.LastNudge) return false;
        if (AppController.Instance?.IsDeveloperMode() != true) return true;
        foreach ((ElementId nudge, Vector3 way) in nudges)
        {
            if (nudge != element) continue;
            scene.Description.ModelOffset += way * nudgeStep.GetFloat();
            ShowInspectView();
            PostOnce(MessageSubId.PlacementSettled);
            return true;
        }
        int turn = element - ElementId.FirstNudge - nudges.Length;
        float degrees = turn < turns.Length ? turns[turn] * turnStep.GetFloat() : 90;
        scene.Description.SettingC = (int)(scene.Description.SettingC + degrees + 360) % 360;
        ApplyModelOrientation();
        PostOnce(MessageSubId.TurnSettled);
        return true;
    }

    private void PostOnce(MessageSubId what)
    {
        if (!ModelScene.RestartPendingMessage(what)) ModelScene.PostMessage(PlacementDelay, what);
    }

    /// <summary>Tells the server where the model is to stand from now on.</summary>
    internal void ReportPlacement(MessageSubId what)
    {
        Vector3 offset = scene.Description.ModelOffset;
        if (what == MessageSubId.TurnSettled) SendPlacementReport("setting_c", Util.FormatInt(scene.Description.SettingC));
        else SendPlacementReport("model_offset", string.Create(CultureInfo.InvariantCulture, $"{offset.X} {offset.Y} {offset.Z}"));
    }

    internal void SendPlacementReport(string name, string value) =>
        AppController.Instance?.Server.PostServerRequest(ServerRequestKind.ModelPlacement, (Keys.Model, scene.ModelKey), (Keys.Name, name), (Keys.Text, value));
}
