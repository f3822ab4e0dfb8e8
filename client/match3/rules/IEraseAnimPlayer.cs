using System;

namespace Cinderhold;

/// <summary>Plays what the rules hand over.</summary>
public interface IEraseAnimPlayer
{
    bool isRunning { get; }

    void AddAnim(IEraseAnim? anim);

    void AddAnim(IEraseAnim[]? anims);

    void DelayCall(float delay, Action action);
}
