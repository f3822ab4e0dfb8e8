using Cinderhold;
using GameEvents;
using ZSettingEvents;

/// <summary>Battles have a sound player of their own, which the player's switches for music and sounds reach only from here.</summary>
public static class BattleSound
{
    /// <summary>Called when a battle is built. Leaving it removes the listener.</summary>
    public static void OnBattleStart() => ZEventManager.Listen<EraseStartGame>(_ =>
    {
        ZEventManager.Send(SoundEnabled.Create(AudioFacade.GetSoundEnabled()));
        ZEventManager.Send(MusicEnabled.Create(AudioFacade.GetMusicEnabled()));
    });
}
