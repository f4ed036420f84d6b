namespace Lockwork.Game.Paint;

/// <summary>The gallery's buttons to vote for a design, against it, and to report it. Each shows what the player has done already.</summary>
public sealed class WorkshopButtonSkin : ControlSkin
{
    private const float AtRest = 0.75f;

    public override void DrawButton(ControlState state, UiControl control)
    {
        if (ModelScene.Instance?.PaintScreen?.SelectedEntry is not { } design) return;
        string name;
        switch (control.ElementId)
        {
            case ElementId.VoteUp: name = design.VotedFor ? SpriteNames.VotedUp : SpriteNames.VoteUp; break;
            case ElementId.VoteDown: name = design.VotedAgainst ? SpriteNames.VotedDown : SpriteNames.VoteDown; break;
            case ElementId.ReportDesign: name = design.Reported ? SpriteNames.Reported : SpriteNames.Report; break;
            default: return;
        }
        Gui.GetColorPickerAtlas().DrawSpriteButton(control.Rect.X, control.Rect.Y, name, name, control.WithControlAlpha(Palette.White), AtRest, control.LayerId);
    }
}
