/*
 * Draws the boss's remaining health as a row of at most SHOWHPNUM hearts or, above that, as a
 * number. The base Init calls InitTarget for each battle, which builds or reuses the hearts.
 * Afterwards, PlayTargetCollectAnimFx calls OnHpChangeRefresh, which compares the newly summed Hp
 * with lastGoalNum. If they differ, a break effect plays first, and the display changes 0.2
 * seconds later; ShowHp then stores the new number for the next comparison.
 */
using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The boss's hearts. There is one for each element that must still be collected.
public partial class ZEraseBossBattleView
{
    private const string HeartBreakFxName = "fx_king_crack_01";

    /// <summary>The maximum number of hearts. For higher values, a number is displayed instead.</summary>
    public int SHOWHPNUM = 5;
    public SceneObject HpTargetRoot = null!, HpIconRoot1 = null!, HpNumTargetRoot = null!;
    public Grid HpTargetGrid = null!;
    public BattleBattleViewHeartItem HeartItemTemplate = null!;
    public Label HpNumLabel = null!;

    private BattleBattleViewHeartItem[] _heartItems = [];
    private bool _isShowHpMoreNum;
    private Transform _lastActiveHeartTrans = null!;

    /// <summary>The number that was displayed last; -1 before the first one.</summary>
    private int lastGoalNum = -1;

    /// <summary>
    /// Each target is limited to zero before the sum, so that a surplus cannot hide what another
    /// target still needs: 5 of 3 and 1 of 4 leave 0 + 3 = 3, not 1.
    /// </summary>
    private int Hp => _runtime.goal.targets.Sum(goal => Math.Max(0, goal.need - goal.current));

    protected override void InitTarget()
    {
        base.InitTarget();
        // With -1, the refresh at the end sets the display directly instead of breaking a heart
        // against the previous battle's number.
        lastGoalNum = -1;
        int need = _runtime.goal.targets.Sum(goal => goal.need);
        _heartItems = new BattleBattleViewHeartItem[Math.Min(SHOWHPNUM, need)];
        HeartItemTemplate.SceneObject.SetActive(false);
        for (int i = 0; i < _heartItems.Length; i++)
        {
            // Hearts of an earlier battle are reused, so a child of the grid that is reached here
            // must have the heart component.
            _heartItems[i] = i < HpTargetGrid.Transform.ChildCount
                ? HpTargetGrid.Transform.GetChild(i).GetComponent<BattleBattleViewHeartItem>()! : MakeHeart(i);
            _heartItems[i].SceneObject.SetActive(true);
        }
        // Hides the hearts that were created for a level with more of them.
        for (int i = _heartItems.Length; i < HpTargetGrid.Transform.ChildCount; i++) HpTargetGrid.Transform.GetChild(i).SceneObject.SetActive(false);
        HpTargetGrid.Reposition();
        _isShowHpMoreNum = SHOWHPNUM < need;
        OnHpChangeRefresh(false);
    }

    private BattleBattleViewHeartItem MakeHeart(int index)
    {
        var heart = EngineObject.Copy(HeartItemTemplate, HpTargetGrid.Transform);
        heart.Name = "item" + index;
        heart.Transform.LocalPosition = Vector3.Zero;
        heart.Transform.LocalScale = Vector3.One;
        return heart;
    }

    private void OnHpChangeRefresh(bool isInit)
    {
        const float secondsToBreak = 0.2f;
        int hp = Hp;
        _lastActiveHeartTrans = HpIconRoot1.Transform;
        BattleBattleViewHeartItem? lost = null;
        for (int i = 0; i < _heartItems.Length; i++)
        {
            _heartItems[i].Show(i < hp);
            // The last index to pass is hp itself, the heart just lost: from 4 to 3, hearts 0 to 2
            // stay and heart 3 breaks. While the number is shown, lost stays null and the effect
            // plays at HpIconRoot1.
            if (i > hp || _isShowHpMoreNum) continue;
            lost = _heartItems[i];
            _lastActiveHeartTrans = lost.GetItemBgTran();
        }

        if (lastGoalNum < 1 || lastGoalNum == hp)
        {
            HpNumLabel.text = "x" + hp;
            ShowHp(hp);
            return;
        }
        DoHeartBreakFx(_lastActiveHeartTrans, HeartBreakFxName);
        Tweens.Call(secondsToBreak, () =>
        {
            // The mode is chosen again only after the effect: from 6 to 5, the number gives way to
            // five hearts.
            _isShowHpMoreNum = SHOWHPNUM < hp;
            if (_isShowHpMoreNum) HpNumLabel.text = "x" + hp;
            else lost?.Show(false);
            ShowHp(hp);
        }).WithLink(this);
    }

    private void ShowHp(int hp)
    {
        HpTargetRoot.SetActive(!_isShowHpMoreNum);
        HpNumTargetRoot.SetActive(_isShowHpMoreNum);
        lastGoalNum = hp;
    }

    private void DoHeartBreakFx(Transform root, string fxName) => PlayFx(root, fxName, 0.5f);

    private void PlayFx(Transform root, string fxName, float seconds) =>
        _mapController.predefinedAnim.FxWithPosDuration(fxName, root.Position.XY(), seconds, 0, parent: root);
}
