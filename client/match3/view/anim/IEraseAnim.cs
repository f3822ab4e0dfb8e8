namespace Cinderhold;

/// <summary>Something the board shows. The rules pass it on to the player of animations and never look inside.</summary>
public interface IEraseAnim
{
    /// <summary>Seconds from when it is handed over to its start.</summary>
    float delayTime { get; }

    /// <summary>How many seconds it lasts.</summary>
    float animTime { get; }

    void Play();
}
