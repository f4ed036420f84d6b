using Lockwork.Engine.Graphics;

namespace Lockwork.Game.Widgets;

/// <summary>A tile with a picture and a title that goes on to another item every few seconds; tiles side by side change one after the other.</summary>
public abstract class BlinkingTitleWidget : TitleBarWidget
{
    private const float HoldTime = 5, FadeTime = 0.5f, StaggerStep = 0.25f;

    /// <summary>Among the tiles beside each other.</summary>
    private int place;

    private int currentIndex;
    private int nextIndex;

    /// <summary>Where it was sent during a change, which ends first; -1 for on as usual.</summary>
    private int sentTo = -1;
    private BlinkTimer timer = null!;

    // Of the item shown, and of the one that comes next; -1 for none.
    private int currentSprite;
    private int nextSprite;

    /// <summary>A phase of the change takes half as long as the change.</summary>
    protected void Start(int index)
    {
        currentIndex = place = index;
        AdvanceNextIndex();
        timer = new(HoldTime + StaggerStep * IndexStep, FadeTime, catchUp: true);
        BeginWave();
        currentSprite = SpriteOf(currentIndex);
    }

    /// <summary>Turns to another item now, or once the present change has ended.</summary>
    /// <param name="place">Among the tiles beside each other, which follow one after the other.</param>
    public void GoTo(int index, int place)
    {
        if (timer.Phase != BlinkPhase.Hold)
        {
            sentTo = index;
            return;
        }
        SetNext(index);
        TurnSoon(place);
    }

    /// <summary>Turns to the next item without the usual wait, unless it is on its way already.</summary>
    public void TurnSoon(int place)
    {
        if (timer.Phase == BlinkPhase.Hold) timer.SetPhase(BlinkPhase.Hold, StaggerStep * place);
    }

    /// <summary>How much of an item shows, 0 to 1.</summary>
    public float ShareOf(int index)
    {
        float left = timer.Phase == BlinkPhase.Hold ? 1 : timer.Level;
        return index == currentIndex ? left : index == nextIndex ? 1 - left : 0;
    }

    protected abstract int ItemCount { get; }

    /// <summary>As many tiles share the list.</summary>
    protected abstract int IndexStep { get; }
    protected abstract SpriteAtlas? Atlas { get; }

    protected abstract WeaponModel? GetItem(int index);
    protected abstract int SpriteOf(int index);

    /// <param name="left">How much of the old picture is still there, from 1 to 0.</param>
    protected abstract void DrawChange(SpriteAtlas atlas, int old, int next, in Rect rect, Color color, float left);

    /// <summary>The list may be another one since the tile was last shown.</summary>
    public override void OnRegistered()
    {
        if (currentIndex >= ItemCount) currentIndex = ItemCount == 0 ? 0 : currentIndex % ItemCount;
        AdvanceNextIndex();
        sentTo = -1;
        currentSprite = SpriteOf(currentIndex);
        ShowTitle();
        bool cycles = IndexStep < ItemCount;
        if (cycles && !timer.Running) BeginWave();
        timer.SetRunning(cycles);
    }

    protected override void ApplyColor(Color color)
    {
        // Behind a dialog nothing moves.
        if (Gui.CurrentLayer == 0) Step();
        if (Atlas is not { } atlas) return;
        color = color.WithAlphaScale(OwnerControl.GetColor().A);
        // Better none than another one's picture.
        if (currentSprite < 0 || timer.Phase != BlinkPhase.Hold && nextSprite < 0) Gui.FillRect(OwnerControl.Rect, OwnerControl.WithControlAlpha(Palette.Black50));
        if (timer.Phase == BlinkPhase.Hold)
        {
            atlas.DrawSprite(OwnerControl.Rect, currentSprite, color);
            return;
        }
        float left = Util.EaseInOut(timer.Level);
        TextAlpha = MathF.Abs(left - 0.5f) * 2;
        DrawChange(atlas, currentSprite, nextSprite, OwnerControl.Rect, color, left);
    }

    /// <summary>Each tile changes a little later than the one before it.</summary>
    private void BeginWave() => timer.SetPhase(BlinkPhase.Hold, HoldTime + StaggerStep * (place + 1));

    private void Step()
    {
        BlinkPhase before = timer.Phase;
        if (!timer.Step()) return;
        // A long frame may have passed over some phases.
        if (timer.Phase <= before) EndChange();
        ShowTitle();
    }

    private void EndChange()
    {
        (currentIndex, currentSprite) = (nextIndex, nextSprite);
        AdvanceNextIndex();
        TextAlpha = 1;
        int to = sentTo;
        sentTo = -1;
        if (to >= 0 && to != currentIndex) GoTo(to, 0);
    }

    private void ShowTitle()
    {
        if (CurrentItem is { } item) SetTitle(item.Caption, "");
    }

    private void AdvanceNextIndex() => SetNext(ItemCount == 0 ? currentIndex + IndexStep : (currentIndex + IndexStep) % ItemCount);

    private void SetNext(int index) => (nextIndex, nextSprite) = (index, SpriteOf(index));

    protected WeaponModel? CurrentItem => GetItem(timer.Phase == BlinkPhase.FadeIn ? nextIndex : currentIndex);
}
