using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Keeps a place in the order of its panel for something that is no widget.</summary>
public class UIPlaceHolderWidget : Widget
{
    public override bool isPlaceHolder => true;
}
