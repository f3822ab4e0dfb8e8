namespace Cinderhold.Engine;

/// <summary>Defines which object is selected when a key leaves this one.</summary>
public sealed class KeyNavigation : Component
{
    public SceneObject? Above, Below, ToTheLeft, ToTheRight;

    /// <summary>Whether the object is selected as soon as it is active.</summary>
    public bool HasFirstFocus;

    /// <summary>Tab selects the object below or to the right; with Shift, the one above or to the left.</summary>
    public void OnKey(Key key)
    {
        if (!IsRunning || key != Key.Tab) return;
        var next = Input.Shift ? First(Above, ToTheLeft) : First(Below, ToTheRight);
        if (next != null) WidgetInput.Focused = next;
    }

    private static SceneObject? First(SceneObject? one, SceneObject? other) =>
        one != null && one.ActiveInHierarchy ? one : other != null && other.ActiveInHierarchy ? other : null;

    private void OnActivated()
    {
        if (HasFirstFocus && WidgetInput.Focused == null) WidgetInput.Focused = SceneObject;
    }
}
