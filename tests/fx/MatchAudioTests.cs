using System;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Cinderhold.Tests.Match3;
using GameEvents;
using Xunit;
using ZSettingEvents;
using ZSingleton;

namespace Cinderhold.Tests.Fx;

public sealed class MatchAudioTests : IDisposable
{
    private readonly World _world = new();
    private readonly Match3Rules _rules = new();

    public MatchAudioTests()
    {
        ZTableManager.Instance.LoadOneTable("audio", """
            [
              {"id": 1, "type": 0, "resource": "music_match", "max_count": 1, "scenes": 2},
              {"id": 2, "type": 1, "resource": "m_wood", "max_count": 2},
              {"id": 3, "type": 1, "resource": "m_bread", "max_count": 2, "overrun": 1},
              {"id": 4, "type": 1, "resource": "m_carpet", "max_count": 9, "min_interval": 50}
            ]
            """);
        new SceneObject("sounds").AddComponent<ZAudioLogic>();
    }

    public void Dispose()
    {
        ZSingletonManager.Destroy();
        ZEventManager.RemoveAllListeners();
        ZResourceManager.Release();
        _rules.Dispose();
        _world.Dispose();
    }

    private static int Heard(string name) =>
        Cinderhold.Engine.Scenes.FindAll<AudioSource>(includeInactive: false).Count(source => source.Name == name && source.IsPlaying);

    [Theory]
    [InlineData(2, 3)] // the oldest starts anew
    [InlineData(3, 2)]
    [InlineData(4, 1)] // all in one moment
    [InlineData(99, 0)]
    public void A_row_plays_as_often_as_it_allows(int id, int expected) =>
        Assert.Equal(expected, Enumerable.Range(0, 3).Count(_ => ZAudioManager.Instance.PlayAudio(id) != null));

    [Fact]
    public void A_sound_that_is_over_can_be_heard_again()
    {
        for (int i = 0; i < 2; i++) ZEventManager.Send(PlaySound.Create("m_bread", 1, null, false));
        Assert.Equal(2, Heard("m_bread"));
        _world.Step(200);
        Assert.Equal(0, Heard("m_bread"));
        Assert.NotNull(ZAudioManager.Instance.PlayAudio(3));
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void The_players_switches_count_in_a_battle(bool music, bool sounds)
    {
        AudioFacade.InitAudioFacade();
        AudioFacade.SetMusicEnabled(music, save: false);
        AudioFacade.SetSoundEnabled(sounds, save: false);
        BattleSound.OnBattleStart();
        ZEventManager.Send(EraseStartGame.Create(new PuzzleMiniBattleInitData(), []));
        ZEventManager.Send(PlaySound.Create("m_wood", 1, null, false));
        AudioFacade.ResetStatic();
        Assert.Equal((music ? 1 : 0, sounds ? 1 : 0), (Heard("music_match"), Heard("m_wood")));
    }

    [Fact]
    public void Music_waits_until_every_reason_lets_it_play()
    {
        ZEventManager.Send(MusicEnabled.Create(false));
        ZEventManager.Send(EraseStartGame.Create(new PuzzleMiniBattleInitData(), []));
        Assert.Equal(0, Heard("music_match"));
        ZEventManager.Send(PauseMusic.Create(true, ZAudioLogic.WhereSwitchMusic.ad));
        ZEventManager.Send(MusicEnabled.Create(true));
        Assert.Equal(0, Heard("music_match"));
        ZEventManager.Send(PauseMusic.Create(false, ZAudioLogic.WhereSwitchMusic.ad));
        Assert.Equal(1, Heard("music_match"));

        ZEventManager.Send(PauseMusic.Create(true, ZAudioLogic.WhereSwitchMusic.game));
        Assert.Equal(0, Heard("music_match"));
        ZEventManager.Send(EraseStartGame.Create(new PuzzleMiniBattleInitData(), []));
        Assert.Equal(1, Heard("music_match"));
        Assert.Empty(_world.Errors);
    }
}
