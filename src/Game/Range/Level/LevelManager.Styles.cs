using System.Numerics;
using Lockwork.Engine.Graphics;
using Lockwork.Engine.Platform;

namespace Lockwork.Game.ShootingRange;

// Sizes and texts. All places are told for a window 600 high.
public sealed partial class LevelManager
{
    private const float DesignHeight = 600;

    /// <summary>Below this width, in design units, the texts of a row would run into its button and over its end.</summary>
    private const float NarrowWidth = 860;

    /// <summary>In units, too. A window that is too narrow for it shows everything smaller.</summary>
    private const float LeastWidth = 780;

    private static readonly Color yellow = new(1, 0.92156863f, 0.015686275f);

    private Vector2 stylesFor;

    /// <summary>Pixels for one unit.</summary>
    private float pH;

    /// <summary>The window's width in units.</summary>
    private float width;

    /// <summary>And its height: more than 600 in a tall window.</summary>
    private float height;

    private TextStyle tabloGameInfo = null!, tabloGameInfo2 = null!, menuInfo1 = null!, menuInfo2 = null!, menuInfo3 = null!, menuInfo4 = null!, menuInfo5 = null!, ButtonText1 = null!, ButtonText2 = null!;

    [SceneData] public Texture? menuTexture1 { get; set; }
    [SceneData] public Texture? menuTexture2 { get; set; }
    [SceneData] public Texture? menuTexture4 { get; set; }
    [SceneData] public Texture? menuTexture5 { get; set; }
    [SceneData] public Texture? menuTexture6 { get; set; }
    [SceneData] public Texture? menuTexture7 { get; set; }
    [SceneData] public Texture? menuTexture9 { get; set; }
    [SceneData] public Texture? menuTexture10 { get; set; }
    [SceneData] public Texture? menuTexture11 { get; set; }
    [SceneData] public Texture? sliderTrack { get; set; }
    [SceneData] public Texture? sliderThumb { get; set; }
    [SceneData] public Texture? iconTexture1 { get; set; }
    [SceneData] public Texture? iconTexture2 { get; set; }
    [SceneData] public Texture? semiTexture { get; set; }
    [SceneData] public Texture? autoTexture { get; set; }

    private void PrepareStyles()
    {
        var size = new Vector2(Host.Display.Width, Host.Display.Height);
        if (stylesFor == size) return;
        stylesFor = size;
        pH = MathF.Min(size.Y / DesignHeight, size.X / LeastWidth);
        height = size.Y / pH;
        width = size.X / pH;
        int figures = pH >= 1 ? 26 * (int)pH : Size(26);
        tabloGameInfo = new TextStyle(figures, Color.White);
        tabloGameInfo2 = new TextStyle(Size(20), yellow);
        menuInfo1 = new TextStyle(Size(32), Color.White, IsBold: true, TextAnchor.MiddleLeft);
        menuInfo2 = menuInfo1 with { Color = Color.Black };
        menuInfo3 = menuInfo1 with { Size = Size(24) };
        menuInfo4 = menuInfo3 with { Color = Color.Black };
        menuInfo5 = new TextStyle(Size(18), Color.White, Anchor: TextAnchor.UpperLeft) { Width = width >= NarrowWidth ? 1 : IsRussian ? 0.89f : 0.92f };
        ButtonText1 = new TextStyle(figures, yellow, Background: menuTexture9) { HoverColor = Color.White, HoverBackground = menuTexture10 };
        ButtonText2 = new TextStyle(Size(18), Color.White, Background: menuTexture11);

        int Size(float units) => (int)MathF.Round(units * pH);
    }

    /// <summary>From units to pixels, without a gap to the neighbour.</summary>
    private Rect Place(float x, float y, float w, float h)
    {
        float left = MathF.Round(x * pH), top = MathF.Round(y * pH);
        return new Rect(left, top, MathF.Round((x + w) * pH) - left, MathF.Round((y + h) * pH) - top);
    }

    /// <summary>White over black, which looks like a shadow.</summary>
    private void Title(GuiPass gui, float x, float y, string text, TextStyle black, TextStyle white)
    {
        gui.Label(Place(x + 1, y + 1, 500, 50), text, black);
        gui.Label(Place(x, y, 500, 50), text, white);
    }
}
