namespace Cinderhold;

/// <summary>Shows a plain piece.</summary>
public class ZErasePlainElementView : ZEraseElementView
{
    public void ChangeRootIconLayer(ZElementLayer layer, int offset) { }
}
