namespace Cinderhold;

/// <summary>Starts and stops what an effect of the board is made of.</summary>
public class ZGameFx : ZComponentBase
{
    public void PlayAll()
    {
    }

    public void StopAll()
    {
    }

    /// <summary>Begins once more.</summary>
    public void StopPlay()
    {
    }
}
