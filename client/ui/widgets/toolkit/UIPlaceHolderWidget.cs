using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Reserves a place in the order of its panel for something that is not a widget.</summary>
public class UIPlaceHolderWidget : Widget
{
    public override bool isPlaceHolder => true;
}
