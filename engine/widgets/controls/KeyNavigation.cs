namespace Cinderhold.Engine;

/// <summary>Which object is selected next when a key leaves this one.</summary>
public sealed class KeyNavigation : Component
{
    public SceneObject? Above, Below, ToTheLeft, ToTheRight;

    /// <summary>Selects it as soon as it is there.</summary>
    public bool HasFirstFocus;

    /// <summary>Tab goes on to the one below or to the right; with Shift, back.</summary>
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
