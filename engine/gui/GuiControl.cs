namespace Cinderhold.Engine;

public enum GuiControlKind { Label, Button, Toggle, TextField, Slider }

/// <summary>A control as the last frame showed it. A text field has its text as caption and its name as note.</summary>
/// <param name="Place">In pixels of the screen, from the upper left corner.</param>
/// <param name="View">The scroll view that the control lies in, or the whole screen.</param>
public readonly record struct GuiControl(GuiControlKind Kind, GuiContent Content, Rect Place, Rect View, bool IsOn, bool IsEnabled)
{
    public bool IsInView => View.Contains(Place.Center);

    public bool IsCalled(string caption) => Content.Text == caption || Content.Note == caption;
}
