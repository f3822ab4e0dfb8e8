using System;

namespace Cinderhold;

// The use of boosters on the board.
public sealed partial class ZEraseMapController
{
    private ZEraseBattlePropsUseView? _propsUseView;
    private string _boosterId = "";
    private int _itemIndex;

    /// <summary>Whether a booster is selected, which the next tap uses.</summary>
    public bool boosterButtonPressed { get; private set; }
    public bool boosterCanShuffle { get; private set; }

    public bool CanUserBooster() => canOperate && !_animPlayer.isRunning && _eraseFlow.isWaitingForInput && _eraseFlow.timeline.AllSegmentCount() < 2;

    public void OnBooster(string boosterId, int itemIndex)
    {
        HideTapEffect();
        HideHintEffect();
        (_boosterId, _itemIndex) = (boosterId, itemIndex);
    }

    public void OnEndBooster()
    {
        HideTapEffect();
        (_boosterId, _itemIndex) = ("", 0);
    }

    public void SetBoosterId(string boosterId) => _boosterId = boosterId;

    public void SetShuffle(bool canShuffle) => boosterCanShuffle = canShuffle;

    public void SetBtnPressed(bool pressed) => boosterButtonPressed = pressed;

    /// <summary>Shows the description of a booster while the player chooses a cell.</summary>
    public void InitPropsUseView(string boosterId)
    {
        if (_propsUseView == null) _propsUseView = ZUIManager.Instance.PushDialog("BattlePropsUse") as ZEraseBattlePropsUseView;
        if (_propsUseView == null || _gameUI is not ZEraseNormalBattleView screen) return;
        _propsUseView.Init(this, screen);
        _propsUseView.ShowView();
        _propsUseView.SetBoosterById(boosterId);
    }

    /// <summary>Uses the selected booster on a cell. False if it has no effect there.</summary>
    public bool BoosterTapElement(ZCoordinate co, out string boosterId)
    {
        boosterId = _boosterId;
        if (!canOperate || !boosterButtonPressed) return false;

        boosterButtonPressed = false;
        bool isUsed = boosterId switch
        {
            "in_one_erase" => _eraseFlow.Spade(co),
            "in_bomb_set" => _eraseFlow.BoomSet(co),
            "in_line_erase" => _itemIndex != 0 ? _eraseFlow.LineEraseV(co) : _eraseFlow.LineEraseH(co),
            ZEraseDefine.BOOSTER_IN_LINE_ERASE_H => _eraseFlow.LineEraseH(co),
            ZEraseDefine.BOOSTER_IN_LINE_ERASE_V => _eraseFlow.LineEraseV(co),
            ZEraseDefine.BOOSTER_IN_SHUFFLE => boosterCanShuffle && UseShuffle(),
            _ => false,
        };
        if (isUsed) OnOperate(co);
        return isUsed;
    }

    /// <summary>Shuffles the board. If no other order is possible, the booster stays selected.</summary>
    private bool UseShuffle()
    {
        boosterCanShuffle = false;
        bool isShuffled = _eraseFlow.Shuffle();
        boosterButtonPressed = !isShuffled;
        return isShuffled;
    }
}
