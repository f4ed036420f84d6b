namespace Lockwork.Game.App;

/// <summary>What the player sees until the first screen comes: the logo in the middle of the window.</summary>
internal sealed class BootPicture : CommandModule
{
    public override void RebuildScreens(bool reset, bool flag = false)
    {
        Gui.ClearAllControls();
        TOV.BootAtlas.GetSpriteSizeByName(SpriteNames.Logo, out int width, out int height);
        int x = (ScreenRenderer.ScreenWidth - width) / 2, y = (ScreenRenderer.ScreenHeight - height) / 2;
        Gui.CreateSpriteByName(ElementId.Automatic, x, y, TOV.BootAtlas, SpriteNames.Logo);
        Gui.CreateSpriteByName(ElementId.Automatic, x, y + height, TOV.BootAtlas, SpriteNames.LogoStrip);
    }
}
