using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Troops that move up the screen after a match. If there is no enemy in their way, they fade out above the board.</summary>
public class CommonAttackItemHotProxy : Component
{
    /// <summary>The maximum speed in units per second.</summary>
    public const float MaxSpeed = 1250;
    private const float FadePerStep = 0.035f;

    /// <summary>Called in every fixed step after the arrival, until the item is locked or removed.</summary>
    public Action? OnArrived;
    public bool Locked, hasTarget;

    /// <summary>The local y coordinate of the arrival. The item does not move while it is 0.</summary>
    public float endPos;

    /// <summary>The speed, which increases by <see cref="Addspeed"/> in each fixed step.</summary>
    public float speed, Addspeed;
    public float matchTopPosY;
    private SpriteWidget? _troopImage1, _troopImage2, _troopImage3, _troopImage4;

    public void SetData(SpriteWidget? troopImage1, SpriteWidget? troopImage2, SpriteWidget? troopImage3, SpriteWidget? troopImage4)
    {
        _troopImage1 = troopImage1;
        _troopImage2 = troopImage2;
        _troopImage3 = troopImage3;
        _troopImage4 = troopImage4;
    }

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
