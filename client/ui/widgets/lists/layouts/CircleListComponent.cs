namespace Cinderhold;

/// <summary>A list with a row for every item, arranged by a <see cref="UICircle"/>.</summary>
public class CircleListComponent : BaseListComponent
{
    public override void Reposition(bool asyncMode)
    {
        if (container is not UICircle circle) return;
        if (asyncMode) circle.repositionNow = true;
        else circle.Reposition();
    }

    public void ReRotation() => (container as UICircle)?.ReSetRotation();
}
