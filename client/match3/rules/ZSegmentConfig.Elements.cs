/*
 * Holds the default timings, offsets, scales and effect names that shape how obstacles, collected
 * pieces and props behave and look. The values are plain instance fields with no logic around
 * them: an initializer gives the default, which holds until something assigns the field. A field
 * without an initializer starts at zero, or at null for a curve. Fields stand in runs, and a
 * ZM3Config attribute on the first field of a run gives its title and often its units. Those units
 * matter, because ticks and seconds stand side by side and the compiler cannot tell them apart.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The settings for obstacles, collected pieces and props.
public sealed partial class ZSegmentConfig
{
    /// <summary>
    /// In C# an attribute belongs only to the declaration straight after it, here
    /// BreadMachineCloseSeg. A field inserted between the two would take over the heading, and
    /// deleting the first field without moving the attribute would put the heading on the next one.
    /// </summary>
    [ZM3Config("Collected pieces and their flights",
        "SELF_FLY is for flights to one target, TWO_FLY for flights to two. Whole numbers are ticks, floats are seconds, scales and pixels.")]
    public uint BreadMachineCloseSeg = 40;
    public float BREAD_FLY_DURATION = 0.833f;
    public float BREAD_FLY_CREATE_DELAY = 0.833f;
    public float BREAD_FLY_START_SCALE = 0.8f;
    public float BREAD_FLY_END_SCALE = 0.8f;
    public float BREAD_FLY_START_X_OFFSET = 50;
    /// <summary>
    /// Without an initializer this is 0, so by default the start is shifted by 50 in x and not at
    /// all in y.
    /// </summary>
    public float BREAD_FLY_START_Y_OFFSET;
    public float MEDICALKIT_FLY_START_SCALE = 0.8f;
    public float MEDICALKIT_FLY_END_SCALE = 0.8f;
    public float MEDICALKIT_FLY_DURATION = 0.833f;
    public float MEDICALKIT_FLY_CREATE_DELAY = 0.833f;
    public float MEDICALKIT_FLY_START_X_OFFSET = 50;
    public float MEDICALKIT_FLY_START_Y_OFFSET;
    /// <summary>
    /// Signed, while RAINBOW_ERASE_BLOCK with the same default is unsigned. The difference shows in
    /// arithmetic: in an unchecked context 15 - 20 gives -5 here, but wraps to 4294967291 between
    /// two uint values.
    /// </summary>
    public int MEDICALKIT_ERASE_BLOCK = 15;
    public float RAINBOW_LAST_BROKEN_DELAY = 0.2f;
    public float RAINBOW_BOX_BROKEN_DELAY = 0.1f;
    public uint RAINBOW_ERASE_BLOCK = 15;
    public float DISH_BOX_BROKEN_DELAY = 0.1f;
    public float PETARD_BTN_ANIMATION_DURATION;
    public float PETARD_XULI_DURATION;
    public float PETARD_FINNALE_BOMB_DURATION;
    public float PETARD_BOX_CREAK_DURATION;
    public uint PETARD_FULLSCREEN_DELAY;
    public uint PETARD_FULLSCREEN_ERASE_INTERVAL = 2;
    public uint PETARD_FULLSCREEN_ERASE_BLOCK = 15;
    public float PETARD_SHAKE_DELAY;
    public float KEYHOLDER_ACTIVE_DELAY = 0.35f;
    public float KEYHOLDER_FLY_DURATION = 0.833f;
    public float KEYHOLDER_FLY_CREATE_DELAY = 0.833f;
    /// <summary>
    /// Independent of KEYHOLDER_GROUP_BREAK_DELAY despite the similar name. This one is a whole
    /// number that starts at 0, the other is a float that starts at 0.25, and changing one leaves
    /// the other as it was.
    /// </summary>
    public uint KEYHOLDER_GROUP_BREAK_DELAY_FRAME;
    public float KEYHOLDER_GROUP_BREAK_DELAY = 0.25f;
    public float KEYHOLDER_GROUP_BREAK_DURATION = 0.35f;
    public float KEYHOLDER_FLY_START_SCALE = 0.8f;
    public float KEYHOLDER_FLY_END_SCALE = 0.8f;
    public float KEYHOLDER_FLY_MAX_SCALE = 1;
    public float KEYHOLDER_FLY_START_X_OFFSET = 50;
    public float KEYHOLDER_FLY_START_Y_OFFSET = -15;
    public float FLY_CONTROL_X_PRE = 0.2f;
    public float SELF_FLY_CONTROL_X_OFFSET;
    public float SELF_FLY_CONTROL_Y_OFFSET;
    /// <summary>
    /// Change this together with SELF_FLY_TIME_MIN and keep it at or above that value, since they
    /// are separate fields. The defaults leave a range of 0.1 seconds, from 1.1 to 1.2.
    /// </summary>
    public float SELF_FLY_TIME_MAX = 1.2f;
    public float SELF_FLY_TIME_MIN = 1.1f;
    public float SELF_FLY_START_SCALE = 0.8f;
    public float SELF_FLY_END_SCALE = 0.8f;
    public float SELF_FLY_START_X_OFFSET;
    public float SELF_FLY_START_Y_OFFSET;
    public float TWO_FLY_CONTROL_X_OFFSET;
    public float TWO_FLY_CONTROL_Y_OFFSET;
    public float TWO_FLY_TIME_MAX = 1.2f;
    public float TWO_FLY_TIME_MIN = 1.1f;

    /// <summary>
    /// The total grows with the number of cells: at 30 ticks each, five filled cells come to 150
    /// ticks.
    /// </summary>
    [ZM3Config("Props before a battle", "PrewarPropsFillIntervalSeg is the ticks for each filled cell.")]
    public uint PrewarPropsFillIntervalSeg = 30;
    public uint BOX_TEST;
    public float BOX_FLY_START_X_OFFSET = 600;
    public float BOX_FLY_START_Y_OFFSET = 300;
    public uint BOX_REPLACE_DELAY_SEG;
    public float BOX_ANIM_TOTLE_DURATION = 4;
    public uint BOX_FIRST_FLY_DURATION_SEG;
    public uint BOX_PRE_FLY_DELAY_SEG;
    public float BOX_PRE_FLY_DURATION = 1.3f;
    public float BOX_PRE_FLY_AFTER_DURATION = 5;
    public float BOX_CLOSE_ANIM_DURATION = 0.7f;
    public float BOX_CREATE_ANIM_DURATION = 0.8f;
    public float BOX_FINAL_ANIM_DELAY;
    public float BOX_PRE_FLY_FINAL_SCALE = 1.3f;
    public float BOX_PRE_FLY_FINAL_Z_ROTATION = 90;
    /// <summary>
    /// A Vector3 field without an initializer is (0, 0, 0), not null, so an unset vector cannot be
    /// told from one set to zero.
    /// </summary>
    public Vector3 BOX_PRE_FLY_VECTOR_1;
    public Vector3 BOX_PRE_FLY_VECTOR_2;
    /// <summary>
    /// Null until a curve is assigned, so code that reads it has to allow for null. The same holds
    /// for the rocket and curtain curves.
    /// </summary>
    public AnimationCurve? BOX_FlyTargetCurve;

    /// <summary>
    /// The sand delay is in ticks and the view delay after it is in seconds. They do not follow
    /// each other, so retiming the rule means retiming the picture as well.
    /// </summary>
    [ZM3Config("Flower pots, nests, earth, balloons", "Ticks for the rules, seconds for the pictures.")]
    public uint FLOWERPOT_CREATE_SAND_DELY = 3;
    public float FLOWERPOT_CREATE_VIEW_DELY = 0.2f;
    public uint BirdsNest_Element_Hold_Seg = 30;
    public uint BirdsNest_Element_Fly_Time_Seg = 45;
    public uint BirdsNest_Element_CREATE_Seg = 45;
    public float BirdsNest_Erase_Fly_Delay = 0.14f;
    public uint BirdsNest_Preotect_Seg = 50;
    public float BirdsNest_Lv_Close_Delay;
    public float BirdsNest_Fx_Max_Duration = 2;
    public float EARTH_FX_CRACK_DELAY = 0.15f;
    /// <summary>
    /// Counted in ticks, while the crack effect's delay above is in seconds. To shift both by the
    /// same time, convert the amount with the tick rate first.
    /// </summary>
    public uint EARTH_CELL_CRACK_DELAY = 10;
    public float BALLOON_CHANGE_COLOR_DELAY = 0.08f;
    public float BALLOON_CHANGE_COLOR_TIME = 0.6f;
    public float BALLOON_CRACK_DELAY = 0.2f;

    [ZM3Config("Rockets", "Flight, delays and end in seconds; the rules turn them into ticks.")]
    public float RocketFlySpeed = 550;
    public float RocketFlyDurationMax = 1.5f;
    public float RocketFlyDurationMin = 0.5f;
    public int RocketFlyControlOffsetX;
    public int RocketFlyControlOffsetY = 1200;
    public AnimationCurve? RocketFlyAnimationCurve;
    public Vector2 ROCKET_COLLECT_END_OFFSET;
    public float ROCKET_COLLECT_END_DELAY = 0.8f;
    public float ROCKET_COLLECT_END_SCALE = 0.6f;
    public int RocketMsgDelay;
    public float ROCKET_FLY_DELAY = 0.5f;
    /// <summary>
    /// A different field from RocketFlySpeed, which is 550. At 400 a second, the 1800 of
    /// ROCKET_FLY_LENGTH takes 4.5 seconds, just under the 5 of ROCKET_FLY_ACTIVE_DELAY, so check
    /// that margin when changing any of the three.
    /// </summary>
    public float ROCKET_FLY_SPEED = 400;
    public uint ROCKET_FLY_LENGTH = 1800;
    public float ROCKET_FLY_ACTIVE_DELAY = 5;

    [ZM3Config("Fans, tins, tubes, logs", "The body and head delays are ticks.")]
    public float PUNKAH_LV_CLOSE_DELAY;
    public float PUNKAH_FX_FLY_DURATION = 0.833f;
    public float PUNKAH_FLY_CREATE_DELAY = 0.833f;
    public float PUNKAH_ERASE_CLOSE_DELAY;
    public float PUNKAH_FLY_START_SCALE = 0.8f;
    public float PUNKAH_FLY_END_SCALE = 0.8f;
    public float PUNKAH_FLY_START_X_OFFSET = 50;
    public float PUNKAH_FLY_START_Y_OFFSET = -15;
    /// <summary>
    /// Unsigned, so a negative turn cannot be stored. Spread evenly over
    /// PUNKAH_FLY_ROTATE_DURATION, 180 in 1.5 seconds is 120 a second.
    /// </summary>
    public uint PUNKAH_FLY_ROTATE = 180;
    public float PUNKAH_FLY_ROTATE_DURATION = 1.5f;
    public float TIN_LV_CLOSE_DELAY;
    public uint TUBE_BODY_DELAY = 50;
    public float TUBE_BREAK_DURATION = 0.8f;
    public float TUBE_BODY_BREAK_DELAY = 0.1f;
    public uint TUBE_HEAD_DELAY = 50;
    public float TUBE_HEAD_BREAK_FX_DELAY = 0.8f;
    public float TUBE_HEAD_BREAK_DELAY = 0.1f;
    /// <summary>
    /// The six LOGGER values repeat the TUBE defaults, but they are separate fields, so tuning
    /// tubes leaves logs unchanged.
    /// </summary>
    public uint LOGGER_BODY_DELAY = 50;
    public float LOGGER_BREAK_DURATION = 0.8f;
    public float LOGGER_BODY_BREAK_DELAY = 0.1f;
    public uint LOGGER_HEAD_DELAY = 50;
    public float LOGGER_HEAD_BREAK_FX_DELAY = 0.8f;
    public float LOGGER_HEAD_BREAK_DELAY = 0.1f;

    [ZM3Config("Birds and penguins",
        "ContinuousJumpIntervalSeg is the ticks between two jumps of a penguin, and the time of one jump.")]
    public float BIRD_COLLECT_FLY_CREATE_DELAY;
    public float BIRD_COLLECT_FLY_START_DELAY;
    public uint BIRD_COLLECT_HOLD_DELAY;
    public Vector3 BIRD_COLLECT_OFFSET;
    public float BIRD_FLY_START_SCALE = 0.8f;
    public float BIRD_FLY_END_SCALE = 0.8f;
    public float PENGUIN_CHECK_NULL_DELAY = 0.1f;
    public float PENGUIN_COLLECT_FLY_DELAY = 0.2f;
    /// <summary>
    /// One value sets both the pause and the length of a jump, so jumps follow each other without a
    /// gap: three take 42 ticks. Lowering it makes the jumps faster as well as more frequent.
    /// </summary>
    public uint ContinuousJumpIntervalSeg = 14;
    public Vector3 PENGUIN_COLLECT_OFFEST;
    public string PENGUIN_COLLECT_NAME = "xia";
    public float PENGUIN_COLLECT_FLY_CREATE_DELAY = 0.4f;
    public float PENGUIN_COLLECT_FLY_START_DELAY = 0.2f;
    public uint PENGUIN_COLLECT_HOLD_DELAY = 20;
    public float PENGUIN_FLY_START_SCALE = 0.8f;
    public float PENGUIN_FLY_END_SCALE = 0.8f;

    [ZM3Config("Curtains", "The flight of a collected piece, then the seconds until the curtain is up.")]
    public float CurtainFlySpeed = 550;
    public float CurtainFlyDurationMax = 1.5f;
    public float CurtainFlyDurationMin = 0.5f;
    public int CurtainFlyControlOffsetX;
    public int CurtainFlyControlOffsetY = 1200;
    public AnimationCurve? CurtainFlyAnimationCurve;
    public float CurtainTopHeight = 64;
    public float CURTAIN_UP_TIME = 0.5f;
    public float CurtainLockBrokenDelay = 0.5f;
    public float CurtainRealPullDelay = 0.5f;
    public float CurtainUnlockMatchDelay = 0.1f;

    [ZM3Config("Jars, saws, zombies, hostages, the boss",
        "Effect names and their times; the boss fields are for the boss's battle screen.")]
    public string COOKIE_ERASE_FLYFX_NAME = "fx_cookiejar";
    public float COOKIE_FLY_POS_START = 80;
    public float COOKIE_FLY_POS_END = 220;
    public float COOKIE_JUMP_START_SCALE = 0.7f;
    public float COOKIE_JUMP_END_SCALE = 1;
    public float COOKIE_FLY_ROTATE_START = -90;
    /// <summary>
    /// The missing initializer still gives a meaningful end value: the rotation runs from -90 to 0.
    /// </summary>
    public float COOKIE_FLY_ROTATE_END;
    public float COOKIE_CHANGE_TIME = 0.4f;
    public float COOKIE_FLY_START_X_OFFSET;
    public float COOKIE_FLY_START_Y_OFFSET = 220;
    public float COOKIE_FLY_START_SCALE = 0.8f;
    public float COOKIE_FLY_END_SCALE = 0.8f;
    public float COOKIE_FLY_CREATE_DELAY = 0.44f;
    public float COOKIE_FLY_DELAY = 0.08f;
    public float COOKIE_FLY_TIME_MAX = 1.2f;
    public float COOKIE_FLY_TIME_MIN = 1.1f;
    public uint COOKIE_GROUP_BREAK_DELAY_FRAME;
    public float COOKIE_GROUP_ERASE_FX_DELAY = 0.8f;
    public float COOKIE_ERASE_CLOSE_DELAY = 0.8f;
    public float COOKIE_BROKEN_PRE_FX_DELAY;
    public string COOKIE_ERASE_CLOSEFX_NAME = "fx_cookiejar";
    public float JAR_ERASE_CLOSE_DELAY;
    /// <summary>
    /// The digits in the field names do not match those in the effect names. The jar's step from 2
    /// to 1 has crack_1 and its step from 1 to 0 has crack_2, while the zombie field ending in 1
    /// has crack_1. Compare the values before copying a row.
    /// </summary>
    public string JAR_ERASE_FX_NAME_1_to_0 = "fx_punkah_crack_2";
    public string JAR_ERASE_FX_NAME_2_to_1 = "fx_punkah_crack_1";
    public string SWA_ERASE_FX_NAME_2 = "fx_punkah_crack_2";
    public string SWA_ERASE_FX_NAME_1 = "fx_punkah_crack_2";
    public string ZOMBIE_ERASE_FX_NAME_2 = "fx_punkah_crack_2";
    public string ZOMBIE_ERASE_FX_NAME_1 = "fx_punkah_crack_1";
    public string ZOMBIESTRONHG_ERASE_FX_NAME_2 = "fx_punkah_crack_2";
    public string ZOMBIESTRONHG_ERASE_FX_NAME_1 = "fx_punkah_crack_1";
    /// <summary>
    /// By default the fields for 4, 3 and 2 share one effect, and only the one for 1 differs. Each
    /// is set separately, so replacing the shared effect takes three edits.
    /// </summary>
    public string HOSTAGE_ERASE_FX_NAME_4 = "fx_punkah_crack_2";
    public string HOSTAGE_ERASE_FX_NAME_3 = "fx_punkah_crack_2";
    public string HOSTAGE_ERASE_FX_NAME_2 = "fx_punkah_crack_2";
    public string HOSTAGE_ERASE_FX_NAME_1 = "fx_punkah_crack_1";
    public int HOSTAGE_ELEMENT_HOLD_SEG = 20;
    public string HOSTAGE_ERASE_FLYFX_NAME = "fx_cookiejar";
    public float HOSTAGE_FLY_CREATE_DELAY = 0.833f;
    public float HOSTAGE_FLY_START_X_OFFSET;
    public float HOSTAGE_FLY_START_Y_OFFSET = 220;
    public float HOSTAGE_FLY_START_SCALE = 0.8f;
    public float HOSTAGE_FLY_END_SCALE = 0.8f;
    public Vector2 BOSS_ERASE_ATTACK_POS;
    /// <summary>
    /// An int, so only whole scales fit; a value such as 1.5 would need a change of type.
    /// </summary>
    public int BOSS_BG_MAX_SCALE = 2;
    public float BOSS_FINISH_DURATYION = 3;
    public float BOSS_ALPHA_MAX = 0.8f;
    public float BOSS_ALPHA_DRUATION = 0.3f;
    public float BOSS_FINISH_TARGET_UI_DELAY = 1.1f;
    public float BOSS_FINISH_UI_DELAY = 1;
    public uint BOSS_STOP_DURATION = 250;
    /// <summary>
    /// The three variants are separate fields and not a list, so a fourth needs a new field and a
    /// change in the code that chooses among them.
    /// </summary>
    public string SWA_ERASE_FX_NAME_1_RANDOM_1 = "fx_king_boss_dianju_01";
    public string SWA_ERASE_FX_NAME_1_RANDOM_2 = "fx_king_boss_dianju_02";
    public string SWA_ERASE_FX_NAME_1_RANDOM_3 = "fx_king_boss_dianju_03";

    [ZM3Config("Shells, generators, diamonds, bonus, swap, drag",
        "BONUS_MODE_EXPLORE_INTERVAL is the ticks between two specials that go off in bonus mode. SWAP_SEG times only the picture of a swap.")]
    public uint SHELL_ERASE_MIN_BLOCK_SEG = 12;
    public uint Universal_Element_Hold_Seg = 30;
    public uint UniversalTransmitSeg = 40;
    public float UniversalTransmitOffsetPosY = 0.5f;
    public float UniversalTransmitScale = 0.3f;
    public float UniversalTransmitScaleDuration = 0.6f;
    public float UniversalFlyToTargetDuration = 8;
    public uint Universal_Element_CREATE_Seg = 40;
    public uint HONEY_ERASE_MIN_BLOCK_SEG = 20;
    public uint DIAMOND_ERASE_MIN_BLOCK_SEG = 12;
    /// <summary>
    /// The interval lies between specials, so ten of them span nine intervals: 135 ticks from the
    /// first to the last.
    /// </summary>
    public uint BONUS_MODE_EXPLORE_INTERVAL = 15;
    public uint SWAP_SEG = 10;
    public uint DragScreenSlicing = 22;
}
