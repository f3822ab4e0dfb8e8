using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Troops that a match sends up the screen. With no foe in their way they fade above the board.</summary>
public class CommonAttackItemHotProxy : Component
{
    /// <summary>Units a second.</summary>
    public const float MaxSpeed = 1250;
    private const float FadePerStep = 0.035f;

    /// <summary>Called in every fixed step beyond the end, until the item is locked or removed.</summary>
    public Action? OnArrived;
    public bool Locked, hasTarget;

    /// <summary>The local y at which it arrives; it waits while this is 0.</summary>
    public float endPos;

    /// <summary>The speed grows by <see cref="Addspeed"/> in each fixed step.</summary>
    public float speed, Addspeed;
    public float matchTopPosY;
    private SpriteWidget? _troopImage1, _troopImage2, _troopImage3, _troopImage4;

    public void SetData(SpriteWidget? troopImage1, SpriteWidget? troopImage2, SpriteWidget? troopImage3, SpriteWidget? troopImage4) =>
        (_troopImage1, _troopImage2, _troopImage3, _troopImage4) = (troopImage1, troopImage2, troopImage3, troopImage4);

    private void OnFixedStep()
    {
        if (Locked || endPos == 0) return;
        var place = Transform.LocalPosition;
        if (place.Y > endPos)
        {
            OnArrived?.Invoke();
            return;
        }
        speed = speed < MaxSpeed ? speed + Addspeed : MaxSpeed;
        if (!hasTarget && place.Y >= matchTopPosY)
            foreach (var troop in (ReadOnlySpan<SpriteWidget?>)[_troopImage1, _troopImage2, _troopImage3, _troopImage4])
                if (troop != null && troop.alpha >= FadePerStep) troop.alpha -= FadePerStep;
        Transform.LocalPosition = new Vector3(place.X, place.Y + speed * Time.FixedDeltaTime, 0);
    }
}
