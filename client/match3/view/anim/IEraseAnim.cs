namespace Cinderhold;

/// <summary>
/// An animation on the board. The rules create it through <see cref="BoardPictures"/> and pass it on to the animation player.
/// </summary>
public interface IEraseAnim
{
    /// <summary>The delay in seconds from when the animation is added to the player to its start.</summary>
    float delayTime { get; }

    /// <summary>The duration in seconds.</summary>
    float animTime { get; }

    void Play();
}
