using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A normal level is won. In the tower, a tap on it skips the bonus.</summary>
public class ZM3GameSuccessDialog : ZGameDialogBase
{
    private const float MostSecondsToClose = 0.9f;

    public SceneObject? TapContinue;
    private ZEraseMapController? _mapController;
    private bool _skipTapped;
    private bool _canSkip;

    protected void OnActivated()
    {
        if (TapContinue != null) EventListener.Get(TapContinue).onClick += OnTapContinue;
    }

    protected void OnDeactivated()
    {
        if (TapContinue != null) EventListener.Get(TapContinue).onClick -= OnTapContinue;
    }

    /// <param name="callback">Called at once: the win is shown, and the battle may go on to its bonus or its end.</param>
    public void Init(ZEraseMapController mapController, Action? callback, PuzzleMiniBattleType battleType, bool skipBonus)
    {
        _mapController = mapController;
        callback?.Invoke();
        _canSkip = battleType == PuzzleMiniBattleType.MiniTower;
        if (skipBonus) OnTapContinue(SceneObject);
    }

    /// <summary>Closes, and calls back once: when it is closed, or when that takes too long.</summary>
    public void CloseWithSkip(Action? callback)
    {
        void Finish()
        {
            var call = callback;
            callback = null;
            call?.Invoke();
        }

        ZUIManager.Instance.PopDialog(this, Finish);
        this.Delay(MostSecondsToClose, Finish);
    }

    private void OnTapContinue(SceneObject tapped)
    {
        if (!_canSkip || _skipTapped || _mapController is not { IsInBonusTime: true }) return;
        _skipTapped = true;
        ZEraseManager.Instance.StartRoutine(_mapController.SkipBonusMode(mapDisappear: false, closeGameUi: false));
    }
}
