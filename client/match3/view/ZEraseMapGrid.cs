/*
 * Offers the grid's own transform as the root for both elements and effects, and completes a
 * ground fade within the call, callback included.
 */
using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What is seen of one page.</summary>
public class ZEraseMapGrid : Component
{
    public Transform elementRoot => Transform;
    public Transform effectRoot => Transform;

    public void SetGroundViewAlpha(float alpha)
    {
    }

    public void FadeGround(float from, float to, float seconds, Action? callback)
    {
        SetGroundViewAlpha(to);
        callback?.Invoke();
    }
}
