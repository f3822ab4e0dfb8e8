using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Moves widgets at the lower edge of the screen up into the safe area.</summary>
public class UIWidgetSafeAreaBottomAnchorAdapter : Component
{
    public Widget[] uiWidgets = [];

    private void OnFirstFrame() => Adapt();
    public void Execute() => Adapt();

    public void Adapt()
    {
        int offset = UIManager.instance!.SafeAreaBottomOffset;
        if (offset < 1) return;
        foreach (var widget in uiWidgets)
        {
            widget.BottomEdge.Offset += widget.pivot == WidgetPivot.Center ? offset * 2 : offset;
            widget.UpdateAnchors();
        }
    }
}
