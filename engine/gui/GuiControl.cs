namespace Cinderhold.Engine;

public enum GuiControlKind { Label, Button, Toggle, TextField, Slider }

/// <summary>
/// A control as it was shown in the last frame. For a text field, the text is the caption and the field's name is the note.
/// </summary>
/// <param name="Place">The control's rectangle in pixels, from the upper left corner of the screen.</param>
/// <param name="View">The visible area: the scroll view that contains the control, or the whole screen.</param>
public readonly record struct GuiControl(GuiControlKind Kind, GuiContent Content, Rect Place, Rect View, bool IsOn, bool IsEnabled)
{
    public bool IsInView => View.Contains(Place.Center);

    public bool IsCalled(string caption) => Content.Text == caption || Content.Note == caption;
}
