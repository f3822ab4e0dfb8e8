using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shown when a normal level is won. In the tower, a tap on it skips the bonus.</summary>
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

    /// <param name="callback">Called immediately, since the battle may continue with its bonus or its end while the dialog is
    /// shown.</param>
    public void Init(ZEraseMapController mapController, Action? callback, PuzzleMiniBattleType battleType, bool skipBonus)
    {
        _mapController = mapController;
        callback?.Invoke();
        _canSkip = battleType == PuzzleMiniBattleType.MiniTower;
        if (skipBonus) OnTapContinue(SceneObject);
    }

    /// <summary>Closes the dialog. The callback is called once: when the dialog is closed, or after a time limit.</summary>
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
