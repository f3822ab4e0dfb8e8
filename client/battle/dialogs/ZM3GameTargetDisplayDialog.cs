/*
 * Presents a level's goals, or the coin multipliers of a coin level, before play starts. Init
 * picks one of the two layouts, which also sets the portrait and whether the dialog closes by
 * itself. It has to run before the opening ends, because OnAppearFinished reads that choice.
 * Otherwise the dialog waits for a multiplier button, which sends GoldMultiply and closes it.
 * Closing plays a clip first and only then takes the dialog off the stack.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

/// <summary>Shows the targets before the battle. In a coin level, it lets the player choose a multiplier for the coins.</summary>
public class ZM3GameTargetDisplayDialog : ZGameDialogBase
{
    [Authored]
    public struct M3Target
    {
        public Transform? root;
        public CanvasImage? icon;
        public CanvasText? num;
    }

    public M3Target[] targets = [];
    public SceneObject normalLevelRoot = null!, gemIcon = null!, coinLevelRoot = null!;

    /// <summary>The buttons for the multipliers 1, 2 and so on. The prices of all but the first are in <see cref="gemText"/>.</summary>
    public SceneObject[] btnX = [];
    /// <summary>
    /// Shifted by one against the buttons: gemText[0] is the price on btnX[1].
    /// </summary>
    public CanvasText[] gemText = [];
    public CanvasText coinDescText = null!;
    public Skeleton? targetAnimation, coinAnimation;

    private bool _isEditor;
    private bool _isCoinLevel;

    /// <summary>Whether there is nothing to choose, so that the dialog closes automatically after it has opened.</summary>
    private bool _autoContinue;
    /// <summary>
    /// The skeleton of the layout that Init chose. It is null before that, so the stack call during
    /// the push has no portrait to show.
    /// </summary>
    private Skeleton? _portraitAnimation;

    public void Init(ZEraseRuntimeData eraseRuntimeData, bool isEditor)
    {
        _isEditor = isEditor;
        if (GetComponent<Canvas>() is { } canvas) canvas.WorldCamera = ZUICamera.Instance.UICamera;
        _isCoinLevel = eraseRuntimeData.goal.IsCoinGoal;
        normalLevelRoot.SetActive(false);
        coinLevelRoot.SetActive(false);
        gemIcon.SetActive(false);
        if (_isCoinLevel) InitCoinLevel(eraseRuntimeData.levelId);
        else InitNormalLevel(eraseRuntimeData);
        PlayOpenAnimation();
    }

    public void PlayOpenAnimation()
    {
        if (_portraitAnimation?.State is not { } state) return;
        var portrait = _portraitAnimation;
        void Opened()
        {
            // The handler runs once. If it stayed attached, the end of the "close" animation would
            // start "idle" again.
            state.Completed -= Opened;
            portrait.SetAnimation(0, "idle", true);
        }
        state.Completed += Opened;
        portrait.SetAnimation(0, "open", false);
    }

    public void PlayCloseAnimation() => _portraitAnimation?.SetAnimation(0, "close", false);

    public void OnClickX1() => Multiply(1);

    /// <summary>
    /// The index counts the paid multipliers only, so the second button uses entry 0 of the
    /// configuration.
    /// </summary>
    public void OnClickX2() => BuyMultiply(0);

    public void OnClickX3() => BuyMultiply(1);

    public override void OnLoseTop() => ShowPortrait(false);

    public override void OnBecomeTop(bool fromPush) => ShowPortrait(true);

    public override void OnAppearFinished()
    {
        base.OnAppearFinished();
        // The player has nothing to click in this case, so the end of the opening starts the
        // closing.
        if (_autoContinue) OnClose();
    }

    public override void OnClose()
    {
        // CloseDialog waits for the end of the clip, while the portrait's closing animation,
        // started next, runs alongside it.
        PlayAnimation("UI_Target_disappear", CloseDialog);
        PlayCloseAnimation();
    }

    private void InitNormalLevel(ZEraseRuntimeData runtime)
    {
        normalLevelRoot.SetActive(true);
        var goals = runtime.goal.targets;
        for (int i = 0; i < targets.Length; i++)
        {
            // The loop runs over the slots, not the goals: with 4 slots and 2 goals, slots 0 and 1
            // are shown and 2 and 3 hidden. Goals beyond the last slot are not displayed.
            targets[i].root?.SceneObject.SetActive(i < goals.Length);
            if (i >= goals.Length) continue;
            if (targets[i].num is { } num) num.Text = goals[i].need.ToString();
            if (targets[i].icon is not { } icon) continue;
            icon.Sprite = ZEraseManager.Instance.GetTargetResource(goals[i].target);
            // A goal without a row in the table keeps the scale 1.
            icon.Transform.LocalScale = new Vector3(ZTableManager.Instance.GetM3GoalByID(goals[i].target)?.Scale ?? 1);
        }
        _autoContinue = true;
        _portraitAnimation = targetAnimation;
    }

    private void InitCoinLevel(int levelId)
    {
        gemIcon.SetActive(true);
        coinLevelRoot.SetActive(true);
        var config = ZEraseDefine.GameConfig;
        // With a start level of 10, level 9 is early: it shows only the description, hides the
        // multiplier buttons and closes without sending GoldMultiply. Level 10 offers the choice.
        bool isEarly = levelId < config.M3CoinLevelMultiplyStart;
        string description = isEarly ? "TID_UI_MULTIPLY_COINS_DESC" : "TID_UI_MULTIPLY_COINS_DESC_2";
        ZLocalizeLabel.SetText(coinDescText, description);
        coinDescText.Text = Language.GetContent(description); // the match-3 translations do not contain this text
        // Runs one step past the ratio count, since button 0 is the free one. A count of 2 uses
        // btnX[0] to btnX[2] and gemText[0] to gemText[1], so btnX needs one entry more than the
        // count.
        for (int i = 0; i <= config._M3CoinLevelMultiplyRatioCount; i++)
        {
            btnX[i].SetActive(!isEarly);
            if (!isEarly && i > 0) gemText[i - 1].Text = config.GetM3CoinLevelMultiplyGemByIndex(i - 1).ToString();
        }
        _autoContinue = isEarly;
        _portraitAnimation = coinAnimation;
    }

    private void BuyMultiply(int index)
    {
        // In the editor, a paid button acts like the first one: multiplier 1 and no purchase
        // sound.
        if (_isEditor)
        {
            OnClickX1();
            return;
        }
        PlaySound("ui_purchase");
        AudioFacade.PlayAudioByMetaMusicName("ui_purchase");
        Multiply(ZEraseDefine.GameConfig.GetM3CoinLevelMultiplyRatioByIndex(index));
    }

    private void Multiply(int times)
    {
        GetEventComp().Send(GoldMultiply.Create(times));
        OnClose();
    }

    private void ShowPortrait(bool shown)
    {
        // Does nothing until Init has chosen a portrait, or if the layout has none assigned.
        if (_portraitAnimation != null) _portraitAnimation.SceneObject.SetActive(shown);
    }
}
