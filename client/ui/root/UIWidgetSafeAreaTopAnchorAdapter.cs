using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Moves widgets at the upper edge of the screen down into the safe area.</summary>
public class UIWidgetSafeAreaTopAnchorAdapter : Component
{
    public Widget[] uiWidgets = [];

    private void OnFirstFrame() => Adapt();
    public void Execute() => Adapt();

    public void Adapt()
    {
        int notch = UIManager.instance!.SafeAreaTopOffset;
        if (notch < 1) return;
        foreach (var widget in uiWidgets)
        {
            widget.TopEdge.Offset -= widget.pivot == WidgetPivot.Center ? notch * 2 : notch;
            widget.UpdateAnchors();
        }
    }
}
