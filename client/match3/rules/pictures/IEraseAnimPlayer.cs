using System;

namespace Cinderhold;

/// <summary>Plays what the rules hand over. Its clock runs in fixed steps, like theirs.</summary>
public interface IEraseAnimPlayer
{
    /// <summary>Whether any animation waits or runs.</summary>
    bool isRunning { get; }

    void AddAnim(IEraseAnim? anim);

    void AddAnim(IEraseAnim[]? anims);

    void DelayCall(float delay, Action? action);
}
