using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Scene;

/// <summary>Pictures of the 3D view for the eye.</summary>
public class ScenePictures
{
    [Fact]
    public void Taking_apart()
    {
        using var game = new TestGame();
        ModelScene scene = PistolView.Open(game, SceneActivity.Disassemble, controls: true);
        for (int i = 0; scene.PartsAttached.Get() > 0; i++)
        {
            game.Click(ElementId.Hint);
            game.Wait(1);
            game.TakePicture($"scene_{i}_chosen");
            game.Click(ElementId.MovePart);
            game.WaitUntil(() => scene.MovingParts.Count == 0);
            game.Wait(0.3f);
            game.TakePicture($"scene_{i}_off");
        }
        game.Wait(3);
        game.TakePicture("scene_end");
        scene.Release();
        scene.Object.Destroy();
        scene = PistolView.Open(game, SceneActivity.Assemble, controls: true);
        game.TakePicture("scene_end2");
        for (int i = 0; scene.PartsAttached.Get() < scene.PartTotal.Get(); i++)
        {
            game.Click(ElementId.Hint);
            game.Wait(1);
            game.TakePicture($"scene_{i}_on");
            game.Click(ElementId.MovePart);
            game.WaitUntil(() => scene.MovingParts.Count == 0);
            game.Wait(0.3f);
        }
    }
}
