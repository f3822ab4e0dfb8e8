using System;
using System.Collections;
using System.Numerics;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

/// <summary>The screen of a battle against a boss. Collected pieces fly to the boss and reduce its hearts.</summary>
public partial class ZEraseBossBattleView : ZEraseCornerBattleView
{
    public SceneObject RootLeft = null!, RootRight = null!;

    private ClipPlayer? finishAnim;

    /// <summary>Whether the boss is defeated, so that the board stays hidden.</summary>
    private bool SucceedDeal;
    private Routine? checkRoutine;

    /// <summary>Whether a target count has increased without an attack on the boss being shown yet.</summary>
    private bool _isHitDue;

    public override void Init(ZEraseMapController controller)
    {
        finishAnim = GetComponent<ClipPlayer>();
        base.Init(controller);
        InitMonster();
        (_movesSeen, _hpSeen) = (0, Hp);
        ResetAllUI();
        SucceedDeal = false;
        controller.eraseFlow.SetDropState(true);
    }

    public override Vector3 GetTargetPosition(ZLvTarget target) => FlyTargetContainer.Position;

    public override bool CheckCollectTarget(ZLvTarget target) => !_runtime.goal.HasTarget(target);

    public override void PlayTargetCollectAnimFx(ZLvTarget target)
    {
        _isHitDue = false;
        SamallSawAttackFx();
        OnHpChangeRefresh(false);
        OnMonsterAttack();
    }

    public override void PlaySuccessAnim(Action? callBack)
    {
        SucceedDeal = true;
        StopRoutine(checkRoutine);
        StartRoutine(Succeed(callBack));
    }

    public void OnFinishTarget()
    {
        SucceedDeal = false;
        FinishTarget();
    }

    public void ResetAllUI()
    {
        RootLeft.SetActive(true);
        RootRight.SetActive(true);
        if (_runtime.showCloseBtn) CloseButton.SetActive(true);
    }

    public void CloseAllUI()
    {
        RootLeft.SetActive(false);
        RootRight.SetActive(false);
        CloseButton.SetActive(false);
    }

    protected override void AddListen()
    {
        base.AddListen();
        GetEventComp().Listen<GameMatchFinishTarget>(_ => OnFinishTarget());
        GetEventComp().Listen<EraseWaitForInput>(_ => StrikeBack());
        GetEventComp().Listen<EraseIncreaseTargetDisplay>(_ => _isHitDue = true);
    }

    // Ice and slime are collected without a flight, so the hit on the boss must be triggered here.
    protected void OnFrame()
    {
        if (_isHitDue) PlayTargetCollectAnimFx(ZLvTarget.NULL);
    }

    protected override void OnObjectDestroyed()
    {
        base.OnObjectDestroyed();
        CallScripts("UnloadSkeleton", MonsterSkeletonHolder);
    }

    /// <summary>Hides the board when the boss has no hearts left. The board is shown again if the battle is not won after all.</summary>
    private void FinishTarget()
    {
        var config = ZEraseConfig.segConfig;
        _mapController.SetInputSate(false);
        _mapController.eraseFlow.SetDropState(false);
        var board = _mapController.eraseMapBoard;
        checkRoutine = StartRoutine(RestoreDrops());
        Tweens.Sequence().WithLink(this)
            .AppendInterval(config.BOSS_FINISH_TARGET_UI_DELAY)
            .AppendCallback(() =>
            {
                CloseAllUI();
                _mapController.MapDisappear(() => ShowInput(board, false));
            })
            .AppendInterval(config.BOSS_FINISH_UI_DELAY)
            .AppendCallback(() =>
            {
                if (board != null) board.DoMatchMaskAnim();
                finishAnim?.Play();
            });
    }

    private IEnumerator RestoreDrops()
    {
        yield return new WaitSeconds(ZEraseConfig.segConfig.BOSS_FINISH_DURATYION + 0.8f);
        if (!SucceedDeal) _mapController.eraseFlow.SetDropState(true);
    }

    private IEnumerator Succeed(Action? callBack)
    {
        yield return new WaitSeconds(ZEraseConfig.segConfig.BOSS_FINISH_DURATYION);
        ShowInput(_mapController.eraseMapBoard, true);
        callBack?.Invoke();
    }

    private static void ShowInput(ZEraseMapBoard board, bool shown)
    {
        if (board != null && board.input is { } input) input.SceneObject.SetActive(shown);
    }
}
