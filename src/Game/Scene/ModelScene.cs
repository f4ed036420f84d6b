using Lockwork.Game.Foundation;
using Lockwork.Game.Model;

namespace Lockwork.Game.Scene;

/// <summary>The scene around one open firearm.</summary>
public partial class ModelScene : ScreenNavigator
{
    /// <summary>Null while no model is open.</summary>
    public static ModelScene? Instance => null;

    public SceneActivity Activity => SceneActivity.None;

    /// <summary>Null unless two firearms are compared.</summary>
    public ModelComparison? Comparison => null;

    /// <summary>What a picture of the scene is signed with.</summary>
    public string DisplayText => "";

    /// <summary>Sets the two lights from the settings.</summary>
    public static void ApplyLightSettings() { }

    /// <summary>The gauge of the timing drill.</summary>
    public void DrawViewport(int x, int y, int width, int height) { }
}
