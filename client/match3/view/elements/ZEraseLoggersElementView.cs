namespace Cinderhold;

/// <summary>Shows a log that gets shorter.</summary>
public class ZEraseLoggersElementView : ZEraseElementView
{
    public void ChangeTimberLength(int length) { }

    public void PlayBlockEffect() { }
}
