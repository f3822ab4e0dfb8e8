using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The names of the animations of units. 2D figures have a clip for each of 8 or 16 directions; 3D models have one clip for all
/// directions.
/// </summary>
public static class AnimationConfig
{
    public const string RUN = "run", WALK = "walk", IDLE = "idle", ATTACK = "attack", DIE = "die", WIN = "win", XIAO_DONG_ZUO = "xiaodongzuo";
    public const string DISABLE_ACTION_PARAM = "disableAction";
    public const string BOSSWALK = "diyuzhe_walk1", BOSSIDLE = "diyuzhe_idle1", BOSSATTACK = "diyuzhe_atk1", BOSSDIE = "diyuzhe_die1";
    public const int Model2D = 0, Model3D = 1;

    public static string[] NEW_ZMOBIE_ANI = [WALK, ATTACK, DIE, IDLE];

    /// <summary>Clip names by action and direction. Directions to the left use the clips of those to the right, mirrored.</summary>
    public static string[][] ANIMATION_2D_STATE_MAP = Directions([WALK, ATTACK, DIE, IDLE, "victory", "collect", WALK], 8);
    public static string[][] ANIMATION_2D_STATE_MAP_16 = Directions([WALK, ATTACK, DIE, IDLE], 16);

    // The hashes of walk, attack, die and idle; empty until InitAnimationNameHash is called.
    public static int[] ANIMATION_3D_STATE_MAP = [], ANIMATION_BOSS_3D_STATE_MAP = [];
    public static int runHashId, walkHashId, idleHashId, attackHashId, dieHashId, winHashId, xiaodongzuoHashId, disableActionParamId;
    public static int bossWalkHashId, bossIdleHashId, bossAttackHashId, bossDieHashId;

    public static void InitAnimationNameHash()
    {
        runHashId = Animator.StringToHash(RUN);
        walkHashId = Animator.StringToHash(WALK);
        idleHashId = Animator.StringToHash(IDLE);
        attackHashId = Animator.StringToHash(ATTACK);
        dieHashId = Animator.StringToHash(DIE);
        winHashId = Animator.StringToHash(WIN);
        xiaodongzuoHashId = Animator.StringToHash(XIAO_DONG_ZUO);
        disableActionParamId = Animator.StringToHash(DISABLE_ACTION_PARAM);
        (bossWalkHashId, bossIdleHashId) = (Animator.StringToHash(BOSSWALK), Animator.StringToHash(BOSSIDLE));
        (bossAttackHashId, bossDieHashId) = (Animator.StringToHash(BOSSATTACK), Animator.StringToHash(BOSSDIE));
        ANIMATION_3D_STATE_MAP = [walkHashId, attackHashId, dieHashId, idleHashId];
        ANIMATION_BOSS_3D_STATE_MAP = [bossWalkHashId, bossAttackHashId, bossDieHashId, bossIdleHashId];
    }

    public static int StringToHash(string? animationName) => animationName switch
    {
        WIN => winHashId,
        RUN => runHashId,
        ATTACK => attackHashId,
        XIAO_DONG_ZUO => xiaodongzuoHashId,
        WALK => walkHashId,
        IDLE => idleHashId,
        DIE => dieHashId,
        _ => Animator.StringToHash(animationName),
    };

    private static string[][] Directions(string[] actions, int count) =>
        [.. actions.Select(action => Enumerable.Range(0, count).Select(i => $"{action}-{(i <= count / 2 ? i : count - i)}").ToArray())];
}
