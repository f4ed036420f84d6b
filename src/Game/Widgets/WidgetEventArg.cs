namespace Lockwork.Game.Widgets;

/// <summary>Something was done to a part of a control; the value is its number.</summary>
public sealed class WidgetEventArg(UiControl control, int value) : MessageArg(value)
{
    public UiControl Control { get; } = control;
}
