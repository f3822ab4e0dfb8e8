using GameEvents;

namespace Cinderhold;

/// <summary>Handles the events at the end of a battle.</summary>
public class ZEraseGameLogic : ZLogicBase
{
    private bool _isUnlimitEnergy;

    protected override void registerEvents()
    {
        var events = GetEventComp();
        events.Listen<EraseGameFinish>(OnFinish);
        events.Listen<EraseGameFailed>(_ =>
        {
            if (ZEraseManager.Instance.eraseController is not { } controller) return;
            controller.EndGame();
            PauseGameMusic();
        });
        // Battles cannot be continued by watching a video.
        events.Listen<EraseTryEndGame>(question => question.callback?.Invoke(false));
        events.DefineProperty<EraseGameEnergyStatus>(() => EraseGameEnergyStatus.Create(_isUnlimitEnergy));
    }

    private void OnFinish(EraseGameFinish finish)
    {
        int level = finish.runtime!.levelId;
        PauseGameMusic();
        if (!finish.success) return;
        ZUIManager.Instance.ClearDialogsTillLevel(1);
        GetEventComp().Send(FinishM3Level.Create(level));
    }

    private void PauseGameMusic() => GetEventComp().Send(PauseMusic.Create(true, ZAudioLogic.WhereSwitchMusic.game));
}
