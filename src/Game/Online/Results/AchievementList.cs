/*
 * Draws the 44 achievements as rows of a list box, each with its picture, title and description.
 * OnRegistered copies the player's bits into earned and builds the text blocks; DrawItem then
 * works from these for each row. One number serves as row, bit, AchievementKind and sprite index,
 * so their order must stay the same.
 */
using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Online;

/// <summary>All achievements, those bright that the player has.</summary>
public sealed class AchievementList : ListBox
{
    public const int AchievementCount = 44;

    private const int Height = 68, TextX = 80, TitleY = 8, TextY = 38, PlateX = 70;
    private const ControlFlags TitleFont = ControlFlags.Title | ControlFlags.Bold;

    private static readonly Color missing = new(0.5f, 0.5f, 0.5f, 0.75f);

    private readonly TextBlock?[] titles = new TextBlock?[AchievementCount], texts = new TextBlock?[AchievementCount];
    private ulong earned;

    /// <summary>
    /// The subtraction binds tighter than &amp;, so the mask is 44 ones and higher bits don't
    /// count: bits 0, 3 and 50 give 2.
    /// </summary>
    public static int CountEarned(UserProfile profile) => BitOperations.PopCount(profile.Achievements & (1UL << AchievementCount) - 1);

    public override void OnRegistered()
    {
        base.OnRegistered();
        // A copy: what is earned while the list is open shows only after it is registered again.
        earned = AppController.Instance!.GetProfile().Achievements;
        for (int i = 0; i < AchievementCount; i++)
        {
            string key = "achievement_" + GameDefs.AchievementName((AchievementKind)i), textKey = key + "_text";
            titles[i] = Gui.CreateTextBlock(Gui.Translate(key), TitleFont);
            texts[i] = Gui.LayoutTextBlock(Gui.Translate(textKey), ControlFlags.None, (int)OwnerControl.Rect.Width - 100);
        }
        Count = AchievementCount;
    }

    public override int ItemHeight(int row) => Height;

    public override void DrawItem(int row, in Rect rect)
    {
        if (AppController.Instance?.Pictures.ButtonAtlas is not { } atlas) return;
        // Shifts first, then masks: with earned at 0b1010, row 3 gives 1 and row 2 gives 0.
        bool has = (earned >> row & 1) != 0;
        float alpha = OwnerControl.GetColor().A;
        Color text = (has ? Palette.White75 : Palette.White50).WithAlphaScale(alpha);
        DrawPlate(atlas, new(rect.X + PlateX, rect.Y, rect.Width - PlateX - 5, Height - 4), 1, text.WithAlphaScale(0.35f));
        atlas.DrawSprite(new(rect.X, rect.Y, 64, 64), row, (has ? Palette.White90 : missing).WithAlphaScale(alpha), has ? null : ScreenRenderer.CardMaterial);
        Gui.DrawTextBlockAt(rect.X + TextX, rect.Y + TitleY, titles[row], text, TitleFont);
        Gui.DrawTextBlockAt(rect.X + TextX, rect.Y + TextY, texts[row], text, ControlFlags.None);
    }

    /// <summary>A plate with round ends; lists of statistics have it as well.</summary>
    internal static void DrawPlate(SpriteAtlas atlas, in Rect rect, float scale, Color color)
    {
        // The ends keep their width and only the middle stretches: 200 wide at scale 1 gives 16,
        // 166 and 18. The height comes from scale, not from rect, and rect must be at least 34 *
        // scale wide or the middle's width is negative.
        const float left = 16, right = 18;
        float height = 64 * scale;
        atlas.DrawSprite(new(rect.X, rect.Y, left * scale, height), atlas.FindSprite("bar_left"), color);
        atlas.DrawSprite(new(rect.X + left * scale, rect.Y, rect.Width - (left + right) * scale, height), atlas.FindSprite("bar_middle"), color);
        atlas.DrawSprite(new(rect.Right - right * scale, rect.Y, right * scale, height), atlas.FindSprite("bar_right"), color);
    }
}
