using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The parameters of an element's flight to its target display on the battle screen.</summary>
public readonly record struct TargetFlight
{
    /// <summary>How the icon is animated during the flight.</summary>
    public enum Manner
    {
        /// <summary>The icon changes to its end size, and its picture starts at full size. Used for plain pieces.</summary>
        Pulse,

        /// <summary>The icon only changes to its end size. Used for objects that an effect has already shown.</summary>
        Plain,

        /// <summary>Like <see cref="Plain"/>, and the icon also rotates like a fan.</summary>
        Spin,

        /// <summary>The icon rotates by 90 degrees.</summary>
        Lay,

        /// <summary>The icon starts small and grows to its normal size.</summary>
        Grow,
    }

    public Manner How { get; private init; }
    public float Duration { get; private init; }
    public AnimationCurve? Curve { get; private init; }
    public float StartScale { get; private init; }
    public float EndScale { get; private init; }

    /// <summary>The start position relative to the center of the element's cell, in board pixels.</summary>
    public Vector2 StartOffset { get; private init; }

    /// <summary>The offset of the curve's first control point, in world units.</summary>
    public Vector2 ControlOffset { get; private init; }
    public int IconSize { get; private init; }
    public string ArrivalSound { get; private init; }

    /// <param name="distance">The distance to the target display in world units.</param>
    public static TargetFlight Of(ZElementName name, float distance)
    {
        var config = ZEraseConfig.segConfig;
        // Both random factors are drawn for every flight, although a flight uses only one of them.
        float chance = EngineRandom.Range(0.95f, 1.05f), chanceOfTwo = EngineRandom.Range(0.95f, 1.05f);
        var own = new TargetFlight
        {
            How = Manner.Grow,
            Duration = Math.Clamp(distance / (config.TargetFlySpeed * chance), config.SELF_FLY_TIME_MIN, config.SELF_FLY_TIME_MAX),
            Curve = config.FlyTargetCurve,
            StartScale = 1,
            EndScale = 1,
            ControlOffset = new(config.SELF_FLY_CONTROL_X_OFFSET, config.SELF_FLY_CONTROL_Y_OFFSET),
            IconSize = ZEraseDefine.CELL_SIZE,
            ArrivalSound = "",
        };
        var two = own with
        {
            How = Manner.Plain,
            Duration = Math.Clamp(distance / (config.TargetTwoFlySpeed * chanceOfTwo), config.TWO_FLY_TIME_MIN, config.TWO_FLY_TIME_MAX),
            Curve = config.FlyTwoTargetCurve,
            ControlOffset = new(config.TWO_FLY_CONTROL_X_OFFSET, config.TWO_FLY_CONTROL_Y_OFFSET),
        };
        return name switch
        {
            >= ZElementName.NORMAL_A and <= ZElementName.NORMAL_F or ZElementName.COIN or ZElementName.CHAINSAWBOX or ZElementName.TOMATO =>
                own.With(config.SELF_FLY_START_SCALE, config.SELF_FLY_END_SCALE, config.SELF_FLY_START_X_OFFSET,
                    config.SELF_FLY_START_Y_OFFSET) with
                { How = Manner.Pulse },
            ZElementName.BREAD =>
                two.With(config.BREAD_FLY_START_SCALE, config.BREAD_FLY_END_SCALE, config.BREAD_FLY_START_X_OFFSET, config.BREAD_FLY_START_Y_OFFSET),
            ZElementName.MEDICALKIT_1 =>
                two.With(config.MEDICALKIT_FLY_START_SCALE, config.MEDICALKIT_FLY_END_SCALE,
                    config.MEDICALKIT_FLY_START_X_OFFSET, config.MEDICALKIT_FLY_START_Y_OFFSET),
            ZElementName.KeyHolder =>
                two.With(config.KEYHOLDER_FLY_START_SCALE, config.KEYHOLDER_FLY_END_SCALE, config.KEYHOLDER_FLY_START_X_OFFSET,
                    config.KEYHOLDER_FLY_START_Y_OFFSET),
            ZElementName.PUNKAH =>
                two.With(config.PUNKAH_FLY_START_SCALE, config.PUNKAH_FLY_END_SCALE, config.PUNKAH_FLY_START_X_OFFSET,
                    config.PUNKAH_FLY_START_Y_OFFSET) with
                { How = Manner.Spin },
            ZElementName.COOKIEJAR =>
                two.With(config.COOKIE_FLY_START_SCALE, config.COOKIE_FLY_END_SCALE, config.COOKIE_FLY_START_X_OFFSET, config.COOKIE_FLY_START_Y_OFFSET),
            ZElementName.HostageCage =>
                two.With(config.HOSTAGE_FLY_START_SCALE, config.HOSTAGE_FLY_END_SCALE, config.HOSTAGE_FLY_START_X_OFFSET, config.HOSTAGE_FLY_START_Y_OFFSET),
            ZElementName.PLANT => own with { StartOffset = new(0.3f * distance, 0), IconSize = 100 },
            ZElementName.TOWEL => own with { How = Manner.Lay, StartOffset = new(0.3f * distance, 0), IconSize = 200, ArrivalSound = "m_towel_arrive" },
            _ => own,
        };
    }

    private TargetFlight With(float startScale, float endScale, float offsetX, float offsetY) =>
        this with { StartScale = startScale, EndScale = endScale, StartOffset = new(offsetX, offsetY) };
}
