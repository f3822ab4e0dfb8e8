/*
 * Checks the sounds that the packer makes from JSON: the pitch of note names, whether a made tone
 * is in tune, how long music lasts, and how mistakes are told. Apart from PitchOf, the tests go
 * the whole way: they pack a description, then load the finished clip by its name and measure its
 * samples.
 */
using System;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Packer.Sounds;
using Cinderhold.Tests.Assets;
using Xunit;
using PackedWave = Cinderhold.Packer.Sounds.Wave;

namespace Cinderhold.Tests.Packer;

public sealed class SoundTests
{
    /// <summary>
    /// The pitches are counted in half tones from A4: C4 lies nine below, 440 / 2^(9/12) = 261.63.
    /// A name without an octave, or with a letter or sign that is not known, gives null.
    /// </summary>
    [Theory]
    [InlineData("A4", 440.0)]
    [InlineData("C4", 261.63)]
    [InlineData("Bb3", 233.08)]
    [InlineData("F#5", 739.99)]
    [InlineData("H2", null)]
    [InlineData("A", null)]
    [InlineData("Ax4", null)]
    public void Notes_have_their_pitch(string note, double? pitch) => Assert.Equal(pitch, Layer.PitchOf(note) is { } found ? Math.Round(found, 2) : null);

    [Theory]
    [InlineData("\"pluck\": 0", 110)]
    [InlineData("\"pluck\": 1", 660)]
    [InlineData("\"tone\": \"saw\"", 220)]
    public void A_tone_is_in_tune(string kind, float pitch)
    {
        using var content =
            new PackedContent(("resources/Note.sound.json", $"{{ \"layers\": [{{ {kind}, \"pitch\": {pitch}, \"length\": 1 }}], \"room\": 0 }}"));
        // Shifts from 0.7 up to 1.3 periods are tried. That leaves out 0, where a wave fits itself
        // perfectly, and two periods, where it fits about as well as after one. The sums begin at
        // sample 4000, past the start of the tone.
        var samples = BuiltInAssets.Load<AudioClip>("Note")!.Samples;
        // A wave resembles itself most after one full period.
        int turn = Enumerable.Range((int)(PackedWave.Rate / pitch * 0.7f), (int)(PackedWave.Rate / pitch * 0.6f))
            .MaxBy(shift => Enumerable.Range(4000, 8000).Sum(i => samples[i] * samples[i + shift]));
        Assert.Equal(PackedWave.Rate / pitch, turn, 1f);
    }

    [Fact]
    public void Music_is_as_long_as_its_beats_and_what_rings_on_is_heard_at_its_beginning()
    {
        // Part "a" lasts 1 + 0.5 + 0.5 = 2 beats, so the line has 2 + 2 + 3 + 1 = 8, and at 120
        // beats a minute that is 4 seconds. The bar line takes no time. The closing chord has only
        // half a second left, so the rest of its ringing goes to the start.
        using var content = new PackedContent(("resources/Song.music.json", """
            { "beats": 120, "parts": { "a": "A4 C5:0.5 E5:0.5" }, "tracks": [{ "play": { "knock": "bell" }, "notes": "a a | .:3 A4+C5" }] }
            """));
        Assert.Empty(content.Faults);
        var song = BuiltInAssets.Load<AudioClip>("Song")!;
        Assert.Equal((4f, 2), (song.Length, song.Channels));
        Assert.InRange(song.Samples.Take(200).Max(MathF.Abs), 0.02f, 1);
    }

    [Fact]
    public void Music_keeps_the_pause_at_its_end()
    {
        // One beat of sound and three of pause, at a second each, must give 4 seconds.
        using var content = new PackedContent(("resources/Song.music.json",
            """{ "beats": 60, "room": 0, "tracks": [{ "play": { "knock": "wood" }, "notes": "A4 .:3" }] }"""));
        Assert.Equal(4, BuiltInAssets.Load<AudioClip>("Song")!.Length);
    }

    [Theory]
    [InlineData("S.sound.json", "{ \"layers\": [{ \"knock\": \"cheese\" }] }", "expected one of wood, stone")]
    [InlineData("S.sound.json", "{ \"layers\": [{ \"pitch\": 300 }] }", "expected exactly one of knock")]
    [InlineData("S.sound.json", "{ \"layers\": [{ \"rush\": 1, \"pitch\": 0 }] }", "expected a pitch of 16 to 16000 Hz")]
    [InlineData("S.music.json", "{ \"tracks\": [{ \"play\": { \"pluck\": 1 }, \"notes\": \"A4 x\" }] }", "'x' is neither a note nor a part")]
    [InlineData("S.music.json", "{ \"parts\": { \"a\": \"a\" }, \"tracks\": [{ \"play\": { \"pluck\": 1 }, \"notes\": \"a\" }] }", "this part plays itself")]
    public void A_fault_is_told(string file, string text, string expected)
    {
        using var content = new PackedContent(("resources/" + file, text));
        Assert.StartsWith($"resources/{file}:1: {expected}", Assert.Single(content.Faults));
    }
}
