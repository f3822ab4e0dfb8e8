namespace Cinderhold;

/// <summary>Shows a generator.</summary>
public class ZEraseUniversalGenElementView : ZEraseElementView
{
    public void PlayScaleAnim() { }
}
