using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Input;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

/// <summary>A pedal on the screen: something is driven as long as a finger stands on it.</summary>
public sealed class Panel : Component
{
    private const float DesignWidth = 1024, DesignHeight = 600, FineScreen = 280, SmallerOnCoarse = 0.75f;

    private float pH, pW;
    private int finger_id = -1;

    [SceneData] public bool Center { get; set; }
    [SceneData] public bool RightSide { get; set; }
    [SceneData] public bool LeftSide { get; set; }
    [SceneData] public bool gaz { get; set; }
    [SceneData] public bool gear { get; set; }

    /// <summary>As designed for a screen of 1024 by 600; in pixels once it has started.</summary>
    [SceneData] public Rect Pan { get; set; }

    /// <summary>What shows it.</summary>
    [SceneData] public SceneObject? PanBody { get; set; }

    /// <summary>0 free, 1 pressed in this frame, 2 held, 3 let go.</summary>
    private int stage { get; set; }

    public static int gazStage { get; private set; }
    public static int gearStage { get; private set; }

    public static void Reset() => gazStage = gearStage = 0;

    protected override void OnCreated()
    {
        float scale = Host.Display.Dpi < FineScreen ? SmallerOnCoarse : 1;
        (pH, pW) = (Host.Display.Height / DesignHeight * scale, Host.Display.Width / DesignWidth * scale);
    }

    protected override void OnStart()
    {
        Reset();
        if (Center) LeftSide = RightSide = false;
        float size = Center ? pW : pH;
        float x = Center ? Pan.X * pW : LeftSide ? Pan.X * pH : Host.Display.Width - (DesignWidth - Pan.X) * pH;
        Pan = new Rect(x, Pan.Y * size, Pan.Width * size, Pan.Height * size);
        if (PanBody == null) return;
        PanBody.Transform.LocalPosition = new Vector3(Pan.X, Pan.Y, 0);
        PanBody.Transform.LocalScale = new Vector3(Pan.Width, Pan.Height, 1);
    }

    protected override void OnFrame()
    {
        stage = 0;
        foreach (Touch touch in Host.Input.Touches)
        {
            bool isInside = Pan.Contains(touch_pad_t.ToGui(touch.Position));
            if (touch.Phase == TouchPhase.Began && finger_id == -1 && isInside) (finger_id, stage) = (touch.Id, 1);
            else if (touch.Id != finger_id) continue;
            else if (touch.Phase == TouchPhase.Stationary && isInside) stage = 2;
            // Also beside it: else nobody could press it any more.
            else if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
                (finger_id, stage) = (-1, isInside && touch.Phase == TouchPhase.Ended ? 3 : 0);
        }
        if (gaz) gazStage = stage;
        if (gear) gearStage = stage;
    }
}
