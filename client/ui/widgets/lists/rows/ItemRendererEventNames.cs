namespace Cinderhold;

/// <summary>The events that rows report to their list, and the parameter of each event.</summary>
public static class ItemRendererEventNames
{
    public const string PRESS = "Press"; // bool: pressed or released
    public const string CLICK = "Click";
    public const string DOUBLECLICK = "DoubleClick";
    public const string DRAG = "Drag"; // the step of the drag
    public const string DRAGSTART = "DragStart"; // the row's object
    public const string DRAGEND = "DragEnd"; // the row's object
    public const string SCROLL = "Scroll"; // notches of the wheel
}
