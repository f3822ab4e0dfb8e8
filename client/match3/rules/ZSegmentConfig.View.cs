/*
 * Adds the numbers for shoving pieces, idle hints and flights to the same object that holds the
 * rule settings, so the template reaches them by field name too. A renamed field would no longer
 * match a template entry with its old name. Units change between groups: the oil drum counts whole
 * ticks, while HintMoveTime is in seconds.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

// The settings that only affect the view: bumps, hints and flights.
public sealed partial class ZSegmentConfig
{
    [ZM3Config("Push", "How bombs, lines and planes shove the pieces around them.")]
    public int PUSH_ELA_RATIO = 70;
    public int PUSH_FRC_RATIO = 600;
    public int PUSH_MAX_SPEED = 400;
    public int PUSH_BOMB_AREA = 5;
    public int PUSH_BOMB_FORCE = 80;
    public float PUSH_BOMB_SPEED = 0.5f;
    public int PUSH_DOUBLE_BOMB_AREA = 7;
    public float PUSH_DOUBLE_BOMB_WAIT = 0.3f;
    public float PUSH_LINE_SPEED = 0.07f;
    public int PUSH_LINE_AREA = 1;
    public int PUSH_LINE_FORCE = 300;
    public float PUSH_LINE_DELAY = 0.3f;
    public int PUSH_3x3SQUARE_AREA = 4;
    public int PUSH_3x3SQUARE_FORCE = 130;
    public int PUSH_SQUARE_FORCE = 80;
    public int PUSH_THREE_LINE_AREA = 2;
    public float PUSH_THREE_LINE_DEALY = 0.1f;

    [ZM3Config("Oil drum", "Ticks.")]
    public uint OilDrumEraseBlockSeg = 30;
    public uint OilDrumEraseDelaySeg = 10;
    public uint OilDrumEraseGapSeg = 5;

    [ZM3Config("Hints", "A hint shows after HintMoveTime idle seconds.")]
    public float HintMoveTime = 5.2f;
    public float HintMoveDuration = 1.75f;
    /// <summary>
    /// Half of HintMoveDuration (1.75 / 2 = 0.875), but written out on its own, so a change to one
    /// leaves the other as it is.
    /// </summary>
    public float MergeHintMoveDuration = 0.875f;
    public float SpecialHintMoveDuration = 0.875f;
    public float TriggerHintMoveDuration = 1.75f;

    [ZM3Config("Walls, planes' check points, flights to a target", "Only the template fills these.")]
    public List<HitWallParam> HIT_WALL_PARAM = [];
    public List<float> Square_Check_Point = [];
    /// <summary>
    /// The curves stay null until the template sets them, whereas the lists above start empty and
    /// can be looped over at once.
    /// </summary>
    public AnimationCurve? flyTargetHeightCurve;
    public float TargetFlySpeed = 4.2f;
    public AnimationCurve? FlyTargetCurve;
    public float TargetTwoFlySpeed = 4.2f;
    public AnimationCurve? FlyTwoTargetCurve;
}
