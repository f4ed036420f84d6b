using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

// The notice of a new level.
public sealed partial class Results
{
    /// <summary>Levels above it have the nobler plate.</summary>
    private const int PlainLevels = 5;

    private const int LastMedal = 9, ShareHeight = 40;

    /// <summary>The platform can pass a success on, and wants to know which first.</summary>
    private const uint Sharing = 32 | 64;

    public void ShowLevelMessage()
    {
        int level = Math.Clamp(app.Profile.Rank, 0, LastMedal);
        if (app.SharedAtlas is not { } atlas || !Gui.OpenDialogFrame(0, 0, "level_title", ["ok"], ControlFlags.FinishesDialog, LayerId.ItemNotice, 400)) return;
        int plate = atlas.FindSprite(level > PlainLevels ? SharedSprites.MedalPlateHigh : SharedSprites.MedalPlate), sign = atlas.FindSprite(Pairs.Key(SharedSprites.MedalPrefix, level));
        int width = atlas.GetSpriteWidth(plate), height = atlas.GetSpriteHeight(plate);
        Gui.CreateSprite(ElementId.Automatic, 0, 10, atlas, plate, layer: LayerId.ItemNotice);
        Gui.CreateSprite(ElementId.Automatic, (width - atlas.GetSpriteWidth(sign)) / 2, 10 + (height - atlas.GetSpriteHeight(sign)) / 2, atlas, sign, layer: LayerId.ItemNotice);
        FinishNotice(width, height + 20, Util.FormatText(Gui.Translate("level_text"), level + 1, app.Profile.RankName), Util.FormatText(Gui.Translate("level_share"), Util.FormatInt(Math.Max(100, 1000 * level))));
    }

    /// <param name="title">A key, as the text; finished texts too.</param>
    /// <param name="share">The caption of the button that tells others, where the platform can.</param>
    public void ShowPictureMessage(string title, string text, string share, SpriteAtlas? atlas, int sprite, Color color, Material? material = null)
    {
        if (!Gui.OpenDialogFrame(0, 0, title, ["ok"], ControlFlags.FinishesDialog, LayerId.ItemNotice, 400)) return;
        if (Gui.CreateSprite(ElementId.Automatic, 0, 10, atlas, sprite, layer: LayerId.ItemNotice) is { } picture) (picture.Color, picture.Material) = (color, material);
        FinishNotice(atlas?.GetSpriteWidth(sprite) ?? 0, (atlas?.GetSpriteHeight(sprite) ?? 0) + 20, text, share);
    }

    /// <summary>The text beside the picture, and below it the way to tell others.</summary>
    private void FinishNotice(int pictureWidth, int pictureHeight, string text, string share)
    {
        Gui.Dialog.BodyIndent = pictureWidth + 10;
        Gui.Dialog.LayoutBody(UiManager.Finished(text));
        if (PlatformServices.HasCapabilities(Sharing))
        {
            int y = Gui.Dialog.BodyHeight - Gui.Dialog.MarginY;
            Gui.CreateButton(ElementId.ShareAchievement, (pictureWidth + 10, y, Gui.Dialog.BodyWidth - pictureWidth - 10, ShareHeight), UiManager.Finished(share),
                ControlFlags.FinishesDialog, LayerId.ItemNotice).Skin = Gui.GreenButtonSkin;
            Gui.Dialog.BodyHeight += ShareHeight + 15;
        }
        Gui.Dialog.BodyHeight = Math.Max(Gui.Dialog.BodyHeight, pictureHeight + 2 * Gui.Dialog.MarginY);
        Gui.CloseDialogFrame();
    }
}
