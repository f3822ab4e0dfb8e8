using System;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Fx;

public sealed class AudioFacadeTests : IDisposable
{
    private const string Shot = CommonAudioConst.TANK_FIRE;

    private readonly World _world = new();

    public AudioFacadeTests() => AudioFacade.InitAudioFacade();

    public void Dispose()
    {
        AudioFacade.SetSoundEnabled(true);
        AudioFacade.SetSoundVolume(1);
        AudioFacade.ResetStatic();
        AudioSourceFactory.ResetStatic();
        AudioSourceData.ResetStatic();
        _world.Dispose();
    }

    [Theory]
    [InlineData(0, 1000, 3)] // no limit: neither number counts
    [InlineData(2, 0, 2)]
    [InlineData(9, 100, 1)] // the next one must wait
    public void Only_so_many_sounds_of_a_name_play_at_once(int countLimit, int milliseconds, int expected)
    {
        AudioFacade.PlayOnce("number 0, which makes no other wait");
        _world.Step();
        Assert.Equal(expected, Enumerable.Range(0, 3).Count(_ => AudioFacade.PlayOnce(Shot, countLimit: countLimit, minLnterval: milliseconds) != null));
    }

    [Fact]
    public void A_sound_ends_by_itself_and_its_source_plays_the_next_one()
    {
        int heard = 0;
        var first = AudioFacade.PlayOnce(Shot, OnComplete: () => heard++)!;
        Assert.True(AudioFacade.IsPlaying(Shot));
        _world.Step(150);
        Assert.Equal(1, heard);
        Assert.False(AudioFacade.IsPlaying(Shot));
        Assert.Same(first, AudioFacade.PlayOnce(Shot));
    }

    [Fact]
    public void A_sound_stopped_as_it_ends_makes_room_for_another_that_plays_on()
    {
        AudioSourceData? first = null, second = null;
        first = AudioFacade.PlayOnce(Shot, OnComplete: () =>
        {
            AudioFacade.StopSound(first);
            second = AudioFacade.PlayOnce("PVP_Default_BombOfTank", loop: true);
        });
        _world.Step(150);
        Assert.Same(first, second);
        Assert.True(AudioFacade.IsPlaying("PVP_Default_BombOfTank"));
    }

    [Fact]
    public void Music_is_one_for_each_name_and_waits_while_it_is_paused()
    {
        var music = AudioFacade.PlayLong(Shot, loop: false, delay: 0.5f);
        Assert.Same(music, AudioFacade.PlayLong(Shot));
        AudioFacade.Pause(Shot);
        _world.Step(300);
        Assert.True(AudioFacade.IsPlaying(Shot));
        AudioFacade.Resume(Shot);
        _world.Step(200);
        Assert.False(AudioFacade.IsPlaying(Shot));
    }

    [Fact]
    public void Sound_that_is_off_is_off_for_what_starts_later_too()
    {
        AudioFacade.SetSoundEnabled(false);
        var shot = AudioFacade.PlayOnce(Shot)!;
        Assert.True(shot.source.Mute);
        Assert.Equal(0, StoredSettings.GetInt(AudioFacade.SOUND_SWITCH_KEY, 1));
        AudioFacade.SetSoundEnabled(true);
        Assert.False(shot.source.Mute);
        Assert.False(AudioFacade.PlayLong("x")!.source.Mute);
    }

    [Fact]
    public void A_new_sound_ends_those_that_may_be_interrupted()
    {
        var first = AudioFacade.PlayOnce(Shot, IsCanIterrupt: true)!;
        first.source.Clip ??= new AudioClip("shot", [0, 0], 1, 10);
        AudioFacade.PlayOnce("other");
        Assert.False(AudioFacade.IsPlaying(Shot));
    }
}
