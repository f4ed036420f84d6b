using System.Numerics;
using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Paint;

// The rectangle in which a decal is placed over the model.
public sealed partial class PaintWorkshop
{
    private const int EditorSize = 100, EditorMillimetres = 30;

    private UiControl? editorControl;

    public UvRectEditorWidget Editor => field ??= new UvRectEditorWidget(this);

    public void ShowRectEditor(bool show)
    {
        if (show && editorControl == null)
        {
            int size = ScreenRenderer.AtLeastMillimetres(EditorSize, EditorMillimetres);
            var place = new Rect((ScreenRenderer.ScreenWidth - size) / 2, (ScreenRenderer.ScreenHeight - size) / 2, size, size);
            editorControl = UiManager.Instance.CreateWidgetControl(ElementId.RectangleEditor, place, Editor,
                ControlFlags.PreferredTarget | ControlFlags.TakesPress | ControlFlags.AlwaysHit, LayerId.SceneHud);
        }
        editorControl?.SetVisible(show);
        if (show) RestoreEditorControl();
    }

    /// <summary>After all controls were made anew.</summary>
    public void RestoreEditorControl()
    {
        if (editorControl is { Visible: true } control) UiManager.Instance.EnsureRegistered(control, add: true);
    }

    /// <summary>Goes to where the decal was set, and shows its rectangle there.</summary>
    public void EditSelected()
    {
        if (Selected is not DecalProjectionLayer zone) return;
        zone.FocusCamera();
        Editor.Placement = zone.Placement;
        ShowRectEditor(true);
        Editor.Place = zone.GetPlaceNow();
    }

    /// <summary>Sets the selected decal where the rectangle is now, as the model is seen now. It stays where it was, and the answer is false, when there is nothing below.</summary>
    public bool ApplyRectEdit()
    {
        if (Selected is not DecalProjectionLayer before || Project(before.Name, before.Color, before.Layer) is not { } zone) return false;
        List<Texture> textures = [];
        before.CollectTextures(textures);
        zone.CollectTextures(textures);
        zones[zones.IndexOf(before)] = zone;
        Selected = zone;
        RepaintTextures(textures);
        StoreJob();
        return true;
    }

    /// <param name="degrees">Of the decal within its rectangle.</param>
    public void TurnDecal(float degrees) => Editor.Placement = Editor.Placement with { Degrees = degrees };

    /// <summary>The chosen decal as the rectangle shows it; null when there is nothing below.</summary>
    private DecalProjectionLayer? Project(string name, Color color, PaintLayer layer)
    {
        var zone = new DecalProjectionLayer(this, name, color, layer);
        zone.SetDecal(Decal);
        zone.SetView(Editor.Place, Editor.Placement);
        zone.Survey();
        return zone.IsEmpty ? null : zone;
    }
}
