/*
 * Holds the numbers that the rules and animations read through ZEraseConfig.segConfig;
 * ShuffleAnimation, for example, adds up the two shuffle times. The values are public fields
 * rather than constants because the template overwrites them, which makes each field name a key of
 * that data: rename one and its old entry no longer reaches it. A ZM3Config attribute stands on
 * the first field of a group, and its text also covers the fields below it, up to the next
 * attribute. Units differ within a group, so check that text before passing a value on as ticks.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The settings of a battle: all times of the rules in ticks, and the parameters of the animations. The template
/// "Match/SegmentConsts" can set any field by its name; other fields keep the default value from the code.
/// </summary>
public sealed partial class ZSegmentConfig : Component
{
    /// <summary>The length of a tick in seconds. Rules divide durations by it and round down.</summary>
    public float SecPerSeg => Time.FixedDeltaTime;

    /// <summary>
    /// With the defaults, a cell cleared at tick 100 is free again at tick 120 after a plain piece,
    /// but already at tick 110 after an obstacle.
    /// </summary>
    [ZM3Config("Erase and hold",
        "A cell stays blocked for Normal_Element_Erase_Seg ticks after a plain piece on it went, for Common_Element_Erase_Seg after an obstacle.")]
    public uint Normal_Element_Erase_Seg = 20;
    public uint Common_Element_Erase_Seg = 10;
    public uint Common_Element_Hold_Seg = 20;
    /// <summary>
    /// A fraction, unlike the tick counts above. Segments take whole uint ticks, and a cast would
    /// cut 0.15 down to 0.
    /// </summary>
    public float Normal_Element_Erase_Animation_Play_Time = 0.15f;
    /// <summary>
    /// The Ease fields have no initializer, so they hold the default value of their type until the
    /// template sets them.
    /// </summary>
    public Ease Normal_Element_Erase_Animation_Play_CURVE;
    /// <summary>
    /// Starts as (0, 0), the default of the struct, while the bounce scales further down are set to
    /// (1, 1).
    /// </summary>
    public Vector2 Normal_Element_Erase_Animation_End_Scale;
    public float Normal_Element_Erase_Broken_Delay_Time = 0.1f;
    public float Normal_Element_Erase_Diffuse_Time = 0.1f;

    [ZM3Config("Boosters",
        "The hammer strikes after Hammer_Animation_Seg ticks; a shuffle waits and then runs for the two shuffle times.")]
    public uint Hammer_Animation_Seg = 70;
    public float Hammer_Animation_Speed_Seg = 8;
    /// <summary>
    /// ShuffleAnimation adds this to Shuff_Animation_Seg and blocks the player for the sum, 40 +
    /// 100 = 140 ticks. Its callback waits for the same sum, so raising either value delays both.
    /// </summary>
    public uint Shuff_Animation_Waite_Seg = 40;
    public uint Shuff_Animation_Seg = 100;

    [ZM3Config("Planes", "Whole numbers are ticks; the fly speeds decide how long a plane is under way.")]
    public uint Square_Erase_Delay = 10;
    public uint Square_Double_Erase_Delay = 10;
    public uint Square_Plane_Seg = 140;
    public uint Square_Plane_Launch_Wait = 25;
    public float Square_Drop_Point_Offset = 20;
    public uint Square_Plane_Launch_Wait2 = 10;
    public float Square_Plane_Fly_Speed = 1;
    public float Square_Plane_Fly_Speed2 = 1;
    public float SuperSquareFlySpeed = 1;
    public float SuperSquareFlyAddSpeed = 1;
    public float Square_Plane_Fly_Angle1 = 15;
    public float Square_Plane_Fly_Angle2 = 80;
    public uint Super_Square_Fly_Time = 25;
    public float Super_Square_Fly_SCALE_CHANGE_POINT = 0.5f;
    public Ease Super_Square_Fly_SCALE_CURVE1;
    public float Super_Square_Fly_SCALE_PARAM = 1;
    public Ease Super_Square_Fly_SCALE_CURVE2;
    public float Super_Square_Fly_SCALE_PARAM2 = 1;
    public float Super_Square_Fly_MAX_SCALE = 1.5f;
    public float Super_Square_Fly_END_MIN_SCALE = 1.25f;
    public float Square_Fly_Time_First_Max = 0.5f;
    public float Square_Fly_Time_Second_Max = 0.9f;
    public float Square_Fly_Rotate_Count_1 = 1;
    public float Square_Fly_Rotate_Count_2 = 1.5f;
    public float Square_Fly_Rotate_Count_3 = 2;

    [ZM3Config("Specials, jam, spreading, collections", "Ticks until a new special, jam or sand stands.")]
    public uint Combie_Special_Seg = 15;
    public Ease Combie_Special_CURVE;
    /// <summary>
    /// Equal to Combie_Special_Seg by default but independent of it; changing one time does not
    /// move the other.
    /// </summary>
    public uint Combie_Special_Block_Seg = 15;
    public uint JAM_GEN_PRE_SEG = 2;
    public uint JAM_GEN_SEG = 36;
    public uint SPREAD_GEN_SEG = 8;
    public uint ELEMENT_GEN_SPREAD_GEN_SEG = 100;
    public float Fx_Max_Duration = 2;
    public uint Collection_Fly_Seg = 8;
    public uint Collection_Min_Block_Seg = 15;
    public uint GiftBox_Delay = 15;
    public uint Bubble_Fly_Seg = 6;

    /// <summary>
    /// At FALL_MAX_SPEED a piece covers 110 pixels in a drop step of 2 ticks, or 55 in a tick. That
    /// is less than the 128 pixels of a cell, so with these defaults a single step never crosses a
    /// whole cell.
    /// </summary>
    [ZM3Config("Falling",
        "One drop step takes FALL_INTERVAL ticks; speeds are pixels in a drop step, on cells 128 pixels high.")]
    public int FALL_INIT_SPEED = 30;
    public int FALL_MAX_SPEED = 110;
    public int FALL_ACCELERATION = 30;
    public uint FALL_INTERVAL = 2;

    [ZM3Config("Landing", "The bounce of a piece that has landed.")]
    public float GIFTBOX_ERASE_DELAY = 0.3f;
    /// <summary>
    /// Needs its initializer: the default of the struct is (0, 0), which as a scale would leave
    /// nothing of the movement.
    /// </summary>
    public Vector2 NORMAL_BOUNCE_MOVE_SCALE = new(1, 1);
    public uint NORMAL_BOUNCE_TIME = 5;
    public uint NORMAL_BOUNCE_RESET_TIME = 5;
    public float NORMAL_BOUNCE_TIME_PARAM = 300;
    public uint NORMAL_BOUNCE_MAX_TIME = 8;
    public float NORMAL_BOUNCE_HEIGHT_PARAM = 50;
    public float NORMAL_BOUNCE_HEIGHT_PARAM2 = 50;
    public float NORMAL_BOUNCE_MAX_HEIGHT = 20;
    /// <summary>
    /// The SPECIAL values repeat the NORMAL ones but are separate fields, so both sets must be
    /// edited to keep the two bounces alike.
    /// </summary>
    public Vector2 SPECIAL_BOUNCE_MOVE_SCALE = new(1, 1);
    public uint SPECIAL_BOUNCE_TIME = 5;
    public uint SPECIAL_BOUNCE_RESET_TIME = 5;
    public float SPECIAL_BOUNCE_TIME_PARAM = 300;
    public uint SPECIAL_BOUNCE_MAX_TIME = 8;
    public float SPECIAL_BOUNCE_HEIGHT_PARAM = 50;
    public float SPECIAL_BOUNCE_HEIGHT_PARAM2 = 50;
    public float SPECIAL_BOUNCE_MAX_HEIGHT = 20;

    /// <summary>
    /// With the defaults the first cell is reached after 12 ticks and each further one 3 ticks
    /// later, so the fifth follows after 12 + 4 * 3 = 24.
    /// </summary>
    [ZM3Config("Lines", "Ticks from cell to cell, before the first one, and the least block of the swept cells.")]
    public uint LINE_ERASE_GAP_SEG = 3;
    public uint LINE_ERASE_WAIT_SEG = 12;
    public uint LINE_ERASE_MIN_BLOCK_SEG = 20;
    public float LINE_ERASE_EFFECT_REMOVE_DELAY = 0.1f;
    public int LINE_ERASE_EFFECT_OUT = 30;
    public uint LINE_ERASE_THREE_WAIT_SEG = 5;
    public uint LINE_ERASE_THREE_Anim_SEG = 30;

    [ZM3Config("Bombs",
        "All in ticks, the two floats too; BOMB_SQUAER_OFFSET shortens the wait when a plane carries the bomb.")]
    public uint BOMB_ERASE_MIN_BLOCK_SEG = 30;
    public float BOMB_ERASE_DELAY = 10;
    public float BOMB_ERASE_GAP_SEG = 5;
    public uint SuperBombEraseDelay = 20;
    public uint BOMB_ERASE_SUPER_BOMB_DELAY = 20;
    /// <summary>
    /// Signed because it is negative: added to a wait of 10 ticks it leaves 0. A lower value would
    /// push such a sum below zero, which a uint countdown cannot hold.
    /// </summary>
    public int BOMB_SQUAER_OFFSET = -10;

    [ZM3Config("Color erase",
        "The ray's times in ticks, then a pair for each partner: until the reached pieces go off, and until the eraser lets go.")]
    public uint MAGIC_ERASE_RAY_DELAY = 30;
    public uint MAGIC_ERASE_RAY_INTERVAL = 5;
    public uint MAGIC_ERASE_RAY_SPEED = 30;
    public uint MAGIC_ERASE_RAY_MAX_SEG = 12;
    public uint MAGIC_ERASE_FINISH_DELAY_SEG = 20;
    public uint MagicTurnSquareInterval = 2;
    public uint MagicTriggerDelayBaseElement = 12;
    public uint MagicTriggerDelayBaseElementToMagic = 12;
    public uint MagicTriggerDelaySquareElement = 17;
    /// <summary>
    /// Has no initializer and is therefore 0 ticks unless the template sets it, while the first
    /// value of this pair is 17.
    /// </summary>
    public uint MagicTriggerDelaySquareElementToMagic;
    public uint MagicTriggerDelayLineElement = 17;
    public uint MagicTriggerDelayLineElementToMagic = 17;
    public uint MagicTriggerDelayBombElement = 45;
    public uint MagicTriggerDelayBombElementToMagic = 45;

    /// <summary>
    /// The missing initializer means 0, so there is no wait before the first cell. With the
    /// interval of 2 the cells follow at ticks 0, 2, 4 and so on, and the fourth, at tick 6, stays
    /// blocked until tick 21.
    /// </summary>
    [ZM3Config("Full screen", "Ticks before the first cell, from cell to cell, and each cell's block.")]
    public uint FULLSCREEN_DELAY;
    public uint FULLSCREEN_ERASE_INTERVAL = 2;
    public uint FULLSCREEN_ERASE_BLOCK = 15;
}
