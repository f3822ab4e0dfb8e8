/*
 * Plays a constant tone through audio sources and reads the samples that Mixer.Mix writes. Because
 * the tone is 0.5 throughout, a sample directly shows the product of the volumes applied to it.
 * Tests without mixing rely on World.Step to advance the sounds while no device is present. The
 * mixer is static, so sounds and its HasDevice flag outlive a test unless they are cleared.
 */
using System;
using System.IO;
using System.Linq;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Engine;

public sealed class SoundTests : IDisposable
{
    /// <summary>
    /// The factor 2 is for the two interleaved channels, so a buffer of this length covers ten
    /// milliseconds.
    /// </summary>
    private const int TenMilliseconds = Mixer.Rate / 100 * 2;

    private readonly World _world = new();
    private readonly AudioClip _tone = new("tone", [.. Enumerable.Repeat(0.5f, 4800)], 1, 48000); // a tenth of a second

    public void Dispose()
    {
        _world.Dispose();
        Mixer.Mix(new float[TenMilliseconds]); // the sound that was playing fades out
    }

    [Fact]
    public void Without_a_device_a_sound_still_takes_its_time_and_pauses()
    {
        var source = new SceneObject().AddComponent<AudioSource>();
        source.Clip = _tone;
        // Delay and clip last 0.1 seconds each, ten frames together. After eight frames 0.04
        // seconds are left, which the 20 paused frames must not use up and the last three do.
        source.PlayDelayed(0.1f);
        _world.Step(8);
        Assert.True(source.IsPlaying);
        source.Pause();
        _world.Step(20);
        source.Unpause();
        Assert.True(source.IsPlaying);
        _world.Step(3);
        Assert.False(source.IsPlaying);
    }

    [Theory]
    [InlineData("nothing", 0.25f)]
    [InlineData("play", 0.25f)] // its own clip, of which it has none
    [InlineData("quieter", 0.125f)]
    [InlineData("mute", 0)]
    [InlineData("pause", 0)]
    [InlineData("stop", 0)]
    [InlineData("destroy", 0)]
    public void A_clip_that_is_played_once_obeys_its_source(string change, float loudness)
    {
        var source = new SceneObject().AddComponent<AudioSource>();
        // The tone of 0.5 at a scale of 0.5 gives 0.25, and a source volume of 0.5 halves that to
        // 0.125.
        source.PlayOneShot(_tone, 0.5f);
        switch (change)
        {
            case "play": source.Play(); break;
            case "quieter": source.Volume = 0.5f; break;
            case "mute": source.Mute = true; break;
            case "pause": source.Pause(); break;
            case "stop": source.Stop(); break;
            case "destroy": source.SceneObject.DestroyNow(); break;
        }
        _world.Step();
        var heard = new float[TenMilliseconds];
        Mixer.Mix(heard);
        // The last sample is taken because a change of level may need the block to settle.
        Assert.Equal(loudness, heard[^1], 3);
    }

    [Fact]
    public void Of_equal_sounds_that_begin_together_one_is_heard()
    {
        var source = new SceneObject().AddComponent<AudioSource>();
        // Five copies added up would give 1.25. They start before anything is mixed, so they count
        // as one, at 0.25.
        for (int i = 0; i < 5; i++) source.PlayOneShot(_tone, 0.5f);
        var heard = new float[TenMilliseconds];
        for (int i = 0; i < 4; i++) Mixer.Mix(heard);
        Assert.Equal(0.25f, heard[^1], 3);
        // The first sound has played for 40 of its 100 milliseconds, so this one is a separate
        // sound and adds its 0.25.
        source.PlayOneShot(_tone, 0.5f);
        Mixer.Mix(heard);
        Assert.Equal(0.5f, heard[^1], 3);
        // It adds 0.5 * 0.55 = 0.275 to the 0.5 already heard.
        source.PlayOneShot(_tone, 0.55f); // a louder one is not lost
        Mixer.Mix(heard);
        Assert.Equal(0.775f, heard[^1], 3);
    }

    [Theory]
    [InlineData("stop", 0)]
    [InlineData("pause", 0)]
    [InlineData("mute", 0)]
    [InlineData("destroy", 0)]
    [InlineData("quieter", 0.25f)]
    public void A_sound_that_is_heard_changes_without_a_click(string change, float loudness)
    {
        var source = new SceneObject().AddComponent<AudioSource>();
        (source.Clip, source.Loop) = (_tone, true);
        source.Play();
        var heard = new float[TenMilliseconds];
        Mixer.Mix(heard);
        Assert.Equal(0.5f, heard[^1]);
        Mixer.HasDevice = true; // otherwise the next frame advances the sounds without mixing them
        switch (change)
        {
            case "stop": source.Stop(); break;
            case "pause": source.Pause(); break;
            case "mute": source.Mute = true; break;
            case "destroy": source.SceneObject.DestroyNow(); break;
            case "quieter": source.Volume = 0.5f; break;
        }
        _world.Step();
        Mixer.HasDevice = false;
        Mixer.Mix(heard);
        // The block must start at the old level of 0.5 and reach the new one by its end; a jump at
        // the first sample would be the click.
        Assert.InRange(heard[0], 0.49f, 0.5f);
        Assert.Equal(loudness, heard[^1], 3);
    }

    [Theory]
    [InlineData(0, 0.5f)]
    [InlineData(5, 0.25f)] // half way between the two distances
    [InlineData(20, 0)]
    public void A_sound_fades_with_its_distance(float distance, float loudness)
    {
        new SceneObject("ears").AddComponent<AudioListener>();
        var source = new SceneObject().AddComponent<AudioSource>();
        source.Transform.Position = new(distance, 0, 0);
        source.Clip = _tone;
        source.Loop = true;
        source.SpatialBlend = 1;
        source.MinDistance = 0;
        source.MaxDistance = 10;
        source.Play();
        var heard = new float[64];
        // No frame runs between Play and Mix, so the distance must already count when the sound
        // starts. At 5 of 10 the tone is halved to 0.25.
        Mixer.Mix(heard);
        Assert.Equal(loudness, heard[20], 3);
    }

    /// <summary>
    /// Latin1 turns each character into one byte. The second file announces a data length of
    /// 0x7f7f7f7f with no bytes behind it, which must be reported before anything of that size is
    /// read.
    /// </summary>
    [Theory]
    [InlineData("RIFF", "byte 0: expected a WAV file")]
    [InlineData("RIFF....WAVEdata\u007f\u007f\u007f\u007f", "expected at most 0 bytes of 'data'")]
    public void A_broken_sound_file_says_what_was_expected(string file, string message) =>
        Assert.Contains(message, Assert.Throws<InvalidDataException>(() => AudioClip.FromWav("x", System.Text.Encoding.Latin1.GetBytes(file))).Message);
}
