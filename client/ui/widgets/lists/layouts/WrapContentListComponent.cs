using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>An endless list with a row for every item. A row that leaves the view on one side appears on the other side.</summary>
public class WrapContentListComponent : BaseListComponent
{
    public override void Reposition(bool asyncMode)
    {
        if (container is not Engine.WrapContent wrap) return;
        wrap.SortByScrollMovement();
        wrap.ResetChildPositions();
    }

    public void WrapContent() => (container as Engine.WrapContent)?.Wrap();
}
