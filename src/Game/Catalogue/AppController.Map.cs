using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.App;

// The catalogue map.
public partial class AppController
{
    /// <summary>1 is the nearest, 4 the farthest.</summary>
    public int MapZoomLevel { get; set; } = 2;

    public bool MapZooming { get; private set; }
    public bool MapDragging { get; set; }

    /// <summary>Special tiles lead from one map to the other.</summary>
    public bool SecondMapShown { get; set; }

    /// <summary>A developer sees every tile.</summary>
    public ProtectedInt ShowAllTilesSwitch { get; } = new(0);

    /// <summary>How long a length of the nearest level is now, also while the map zooms.</summary>
    public float ZoomedLength(int length) => length >> MapZoomLevel;

    /// <summary>A part of full size.</summary>
    /// <param name="level">-1 is the one that shows.</param>
    public float MapScale(int level = -1) => 1f / (1 << (level < 0 ? MapZoomLevel : level));

    /// <summary>With steps between two levels while the map zooms.</summary>
    public float GetZoomLevel() => MapZoomLevel;

    public Vector2 GetMapOrigin() => default;

    /// <summary>Where the map is free of bars and panels.</summary>
    public Rect GetMapViewport() => new(0, 0, ScreenRenderer.ScreenWidth, ScreenRenderer.ScreenHeight);

    public WeaponModel? FindItemAtMapCell(float x, float y, WeaponModel? except, bool secondMap) => null;

    /// <summary>Brings a place of the screen into the middle, as near as the map's edges let it.</summary>
    public void PanMapTo(float x, float y, bool immediate) { }

    /// <summary>Makes the tiles, unless they are there.</summary>
    public void BuildItemMap() { }

    /// <summary>Finds out which items show and which can be used.</summary>
    public void RefreshCatalogueStates(bool refreshWidgets) { }

    /// <param name="changes">What a result has changed; the answer then holds the owned items.</param>
    public void ApplyItemUnlockChanges(string changes, KeyValueArg answer) { }

    /// <summary>A notch of the wheel, or a button of the bottom bar.</summary>
    /// <param name="direction">Above 0 shows more of the map, below 0 less.</param>
    public void ZoomMap(int direction) { }

    /// <summary>The map's part of each frame: hand and wheel, then the zoom.</summary>
    internal void StepMap() { }
}
