/*
 * Loads the boss's figure through the scripts and animates it. InitMonster chooses the skeleton,
 * scale and offset and requests the load; OnLoadMonsterSkeletonComplete then places the figure and
 * stores its renderer and material. Until that callback has run, both are null on a new screen,
 * and the methods that animate the figure must cope with this. OnMonsterAttack shows a hit on the
 * boss, while StrikeBack compares moves and hearts with the last time the board waited for input.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The figure of the boss, a skeleton that the scripts load.
public partial class ZEraseBossBattleView
{
    private static readonly ShaderProperty _fillColor = "_FillColor", _fillPhase = "_FillPhase";

    // The clips of the figure. A figure may have only the first one.
    private const string Wait = "idle", Flinch = "hit", Strike = "attack";

    public UIPlaceHolderWidget MonsterSkeletonHolder = null!;

    /// <summary>The position at which the boss's attacks hit.</summary>
    public Transform BlowTarget = null!;

    private SkeletonUIRenderer? _monsterSkeletonRender;
    private Material? material;
    private string monsterName = "";
    private float monsterSkeletonScale;
    private int monsterOffsetX, monsterOffsetY;
    private int _movesSeen, _hpSeen;

    private void InitMonster()
    {
        monsterName = "new_monster_body_normal_suolianpangzi";
        // The defaults are set again for each battle, since the screen is reused and a monster
        // without a table row must not inherit the previous boss's values.
        monsterSkeletonScale = 70;
        monsterOffsetX = 0;
        monsterOffsetY = 0;
        if (PuzzleMiniMonster_XQBMeta.Get(_runtime.monsterId) is { } row)
        {
            // A scale of 0 in the table keeps the default of 70, whereas the offsets are taken
            // over even if they are 0.
            if (row.scale > 0) monsterSkeletonScale = row.scale;
            (monsterOffsetX, monsterOffsetY) = (row.xPos, row.yPos);
            if (string.IsNullOrEmpty(row.skeletonPath)) Log.Info("Boss关 PuzzleMiniMonster 对应bossSkeleton 路径为空 id " + _runtime.monsterId);
            else monsterName = row.skeletonPath;
        }
        // The arguments are passed as plain objects, so the cast fixes the delegate type that the
        // scripts receive.
        CallScripts("LoadSkeleton", "Skeleton/" + monsterName, MonsterSkeletonHolder, (Action<SceneObject>)OnLoadMonsterSkeletonComplete);
    }

    private void OnLoadMonsterSkeletonComplete(SceneObject? loaded)
    {
        if (loaded == null) return;
        loaded.Transform.LocalPosition = new Vector3(monsterOffsetX, monsterOffsetY, 0);
        loaded.Transform.LocalScale = new Vector3(monsterSkeletonScale);
        LuaHelper.SetLayer(loaded, MonsterSkeletonHolder.SceneObject.Layer);
        _monsterSkeletonRender = loaded.GetComponent<SkeletonUIRenderer>();
        material = _monsterSkeletonRender?.Renderer?.Material;
        if (_monsterSkeletonRender is not { State: { } state } figure) return;
        figure.placeWidget = MonsterSkeletonHolder;
        state.Completed += () =>
        {
            // Flinch and Strike are played once, so the figure must be sent back to its looped
            // idle clip here. The name check keeps the end of an idle loop from restarting it.
            if (figure.AnimationName is Flinch or Strike) figure.SetAnimation(0, Wait, true);
        };
    }

    /// <summary>Plays the boss's reaction to a hit, with a red flash.</summary>
    private void OnMonsterAttack()
    {
        Act(Flinch);
        if (material == null) return;
        var config = ZEraseConfig.segConfig;
        material.SetColor(_fillColor, Color.Red);
        material.SetFloat(_fillPhase, config.BOSS_ALPHA_MAX);
        material.TweenFloat(_fillPhase, 0, config.BOSS_ALPHA_DRUATION).WithLink(this);
    }

    /// <summary>Lets the boss attack after a move that has not hurt it.</summary>
    private void StrikeBack()
    {
        const float secondsToSwing = 0.5f;
        // The boss answers only if a move was used and no heart was lost since the last wait. With
        // 3 moves and 4 hearts seen, 4 moves and 4 hearts make it strike; 4 moves and 3 hearts do
        // not. Both values are stored before the return, so that the next wait compares with this
        // one.
        bool isAnswer = _runtime.moveUsed > _movesSeen && Hp == _hpSeen;
        (_movesSeen, _hpSeen) = (_runtime.moveUsed, Hp);
        if (!isAnswer || PuzzleMiniMonster_XQBMeta.Get(_runtime.monsterId) is not { attackFx: { } blow }) return;
        Act(Strike);
        this.Delay(secondsToSwing, () => PlayFx(BlowTarget, blow, 1));
    }

    private void Act(string clip)
    {
        // A clip that the figure lacks is skipped, and the current animation goes on.
        if (_monsterSkeletonRender is { Data: { } figure } && figure.FindClip(clip) != null) _monsterSkeletonRender.SetAnimation(0, clip, false);
    }

    private void SamallSawAttackFx()
    {
        var config = ZEraseConfig.segConfig;
        PlayFx(GetFlyTargetContainer(), EngineRandom.Range(0, 3) switch
        {
            0 => config.SWA_ERASE_FX_NAME_1_RANDOM_1,
            1 => config.SWA_ERASE_FX_NAME_1_RANDOM_2,
            _ => config.SWA_ERASE_FX_NAME_1_RANDOM_3,
        }, 5);
    }

    private static void CallScripts(string method, params object[] arguments)
    {
        try
        {
            HotFixUtilHelper.InvokeMethod("MainProjectBridgingManager", method, arguments);
        }
        catch (Exception error)
        {
            // Without scripts, the boss is not displayed, but the battle continues.
            D.warn($"MainProjectBridgingManager.{method}: {error.Message}");
        }
    }
}
