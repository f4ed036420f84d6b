/*
 * Takes pictures of each shipped firearm at rest, while firing, through its x-ray layers, firing
 * again from inside and reloading. Nothing is asserted; a case fails only when a step throws.
 * Shoot freezes the running action at given percentages to take its pictures, then lets it finish.
 */
using Lockwork.Engine.Input;
using Lockwork.Game.Tests.Content;
using Lockwork.Game.Tests.Model;

namespace Lockwork.Game.Tests.Scene;

/// <summary>Every firearm at work, for the eye: at rest, at moments of a shot, and the same from inside.</summary>
public sealed class FiringPictures
{
    public static TheoryData<string> Firearms => [.. ShippedModel.Names];

    [Theory, MemberData(nameof(Firearms))]
    public void At_work(string firearm)
    {
        using var game = new TestGame();
        ModelScene scene = PistolView.Open(game, firearm: firearm, controls: true);
        game.TakePicture($"fire_{firearm}_0");
        Shoot(Key.Space, [10, 25, 45, 75]);
        // Each strike goes one layer deeper, so the shots below are seen from the deepest.
        for (int depth = 1; depth <= scene.Looks.XrayLayerCount; depth++)
        {
            game.Strike(Key.X);
            game.Wait(0.2f);
            game.TakePicture($"fire_{firearm}_xray{depth}");
        }
        Shoot(Key.Space, [10, 45, 75]);
        // Such a firearm needs its action worked by hand before the reload.
        if (scene.HasViewFlag(ViewFlags.MustCycle))
        {
            game.Click(ElementId.CycleAction);
            game.WaitUntil(() => scene.Runs.Count == 0, 60);
        }
        Shoot(Key.R, [30, 60, 90]);

        void Shoot(Key key, int[] moments)
        {
            string look = scene.HasViewFlag(ViewFlags.Xray) ? "inside" : "outside";
            scene.Looks.SetSlowMotion(ViewFlags.SlowMotion4);
            game.Strike(key);
            game.Step(3);
            foreach (int percent in moments)
            {
                // No run means the key started nothing or the action is already over.
                if (scene.Operation.ActionRun is not { } run) break;
                // Held, the run stays at the percentage it is set to while the picture is taken.
                run.Hold = 1;
                scene.Slider.ScrubActionRun(percent);
                game.Step(2);
                game.TakePicture($"fire_{firearm}_{look}_{key}_{percent}");
            }
            // Without letting go, the wait for the runs to end would not succeed.
            scene.Operation.ActionRun?.Hold = 0;
            game.WaitUntil(() => scene.Runs.Count == 0, 60);
            scene.Looks.SetSlowMotion(ViewFlags.None);
            game.Wait(0.5f);
        }
    }
}
