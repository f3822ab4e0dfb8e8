using System;

namespace Cinderhold;

/// <summary>A player for battles without a screen. It shows nothing and runs callbacks immediately.</summary>
public sealed class NoAnimPlayer : IEraseAnimPlayer
{
    public bool isRunning => false;

    public void AddAnim(IEraseAnim? anim) { }

    public void AddAnim(IEraseAnim[]? anims) { }

    public void DelayCall(float delay, Action? action) => action?.Invoke();
}
