using System.Numerics;

namespace Lockwork.Game.Tests.Model;

/// <summary>Opens the service pistol in the 3D view: on its floor, with its shadow, before the camera.</summary>
internal static class PistolView
{
    public static ModelScene Open(TestGame game, SceneActivity activity = SceneActivity.Operate, string firearm = ModelNames.ServicePistol)
    {
        game.Gui.ClearAllControls();
        ModelScene scene = Pistol.Open<ModelScene>(firearm: firearm);
        game.Step();
        scene.Activity = activity;
        scene.CurrentScreen = SceneScreen.TakeApartView;
        scene.ResetModel();
        scene.MeasureModel();
        float[] angles = scene.Description.ViewAngles;
        scene.FrameModel(0, new Vector2(angles[0], angles[1]));

        ViewerCamera view = ViewerCamera.Instance!;
        scene.GetFloorPlacement(out float size, out Vector3 centre);
        view.Orbit.BuildGrid(5, ModelScene.GridSize, ModelScene.GridSize, Palette.White50);
        view.Orbit.SetGridPlacement(size / ModelScene.GridSize, centre);
        view.SetShadowState(on: true);
        game.Step(3);
        return scene;
    }
}
