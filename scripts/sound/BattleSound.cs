using Cinderhold;
using GameEvents;
using ZSettingEvents;

/// <summary>Applies the player's settings for music and sounds to battles, which have their own sound player.</summary>
public static class BattleSound
{
    /// <summary>Called when a battle is created. The event manager removes the listener when the battle is left.</summary>
    public static void OnBattleStart() => ZEventManager.Listen<EraseStartGame>(_ =>
    {
        ZEventManager.Send(SoundEnabled.Create(AudioFacade.GetSoundEnabled()));
        ZEventManager.Send(MusicEnabled.Create(AudioFacade.GetMusicEnabled()));
    });
}
