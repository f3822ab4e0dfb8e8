namespace Cinderhold;

/// <summary>A list with a row for every item, arranged by a <see cref="UIPercentGrid"/>.</summary>
public class PercentGridListComponent : BaseListComponent
{
    public override void Reposition(bool asyncMode)
    {
        if (container is not UIPercentGrid grid) return;
        if (asyncMode) grid.repositionNow = true;
        else grid.Reposition();
    }
}
