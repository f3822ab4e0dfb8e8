using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A per-row list that scrolls without end: a row that leaves on one side comes back on the other.</summary>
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
