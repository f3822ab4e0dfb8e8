using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Reserves a depth in its panel for an object that is not a widget.</summary>
public class UIPlaceHolderWidget : Widget
{
    public override bool isPlaceHolder => true;
}
