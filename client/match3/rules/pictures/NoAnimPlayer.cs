using System;

namespace Cinderhold;

/// <summary>For a battle that nobody watches: shows nothing, and calls back at once.</summary>
public sealed class NoAnimPlayer : IEraseAnimPlayer
{
    public bool isRunning => false;

    public void AddAnim(IEraseAnim? anim) { }

    public void AddAnim(IEraseAnim[]? anims) { }

    public void DelayCall(float delay, Action? action) => action?.Invoke();
}
