using System;

namespace Cinderhold;

/// <summary>Plays the animations that the rules return. Its clock advances in fixed steps, like that of the rules.</summary>
public interface IEraseAnimPlayer
{
    /// <summary>Whether an animation is waiting or running.</summary>
    bool isRunning { get; }

    void AddAnim(IEraseAnim? anim);

    void AddAnim(IEraseAnim[]? anims);

    void DelayCall(float delay, Action? action);
}
