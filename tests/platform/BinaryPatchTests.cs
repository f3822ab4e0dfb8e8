using System;
using System.IO;
using System.Linq;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Platform;

/// <summary>Applies two patches that the tool bsdiff made between these two texts, and damaged copies of them.</summary>
public sealed class BinaryPatchTests : IDisposable
{
    private static readonly string[] _lines = [.. Enumerable.Range(0, 40).Select(i => $"{i:00} the wall holds, the fire burns\n")];
    private static readonly string _old = string.Concat(_lines);

    private static readonly string _new =
        string.Concat([.. _lines[20..], .. _lines[..20].Select(line => line.Replace("fire", "FIRE")), "and a last line that is new\n"]);

    private readonly World _world = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("patch").FullName;

    public void Dispose()
    {
        Directory.Delete(_folder, true);
        _world.Dispose();
    }

    private string PathOf(string name) => Path.Combine(_folder, name);
    private static byte[] Patch(string name) => File.ReadAllBytes(Repository.PathOf($"tests/platform/patches/{name}.patch"));

    /// <summary>Returns the new file's text, or null if there is none.</summary>
    private string? Apply(string old, byte[] patch)
    {
        File.WriteAllText(PathOf("old"), old);
        File.WriteAllBytes(PathOf("patch"), patch);
        int result = new NativeCenter().PatchFile(PathOf("old"), PathOf("patch"), PathOf("made/new"));
        Assert.Equal(result == 0 ? [PathOf("made/new")] : [], Directory.GetFiles(PathOf("made")));
        return result == 0 ? File.ReadAllText(PathOf("made/new")) : null;
    }

    [Fact]
    public void A_patch_makes_the_new_file_of_the_old_one_and_replaces_what_was_there()
    {
        Assert.Equal(_new, Apply(_old, Patch("forward")));
        Assert.Equal(_old, Apply(_new, Patch("back")));
    }

    [Fact]
    public void A_file_patched_in_place_survives_a_damaged_patch()
    {
        string file = PathOf("file"), patch = PathOf("patch");
        File.WriteAllText(file, _old);
        File.WriteAllBytes(patch, Patch("forward")[..^1]);
        Assert.NotEqual(0, new NativeCenter().PatchFile(file, patch, file));
        Assert.Equal(_old, File.ReadAllText(file));
        File.WriteAllBytes(patch, Patch("forward"));
        Assert.Equal(0, new NativeCenter().PatchFile(file, patch, file));
        Assert.Equal(_new, File.ReadAllText(file));
    }

    [Theory]
    [InlineData(0, 'X', "byte 0: expected a header of 32 bytes that begins with BSDIFF40, in 213 bytes")]
    [InlineData(15, 0x80, "header, byte 8: expected a length of 0 to 181, got -62")]
    [InlineData(18, 1, "header, byte 16: expected a length of 0 to 119, got 65593")]
    [InlineData(31, 0x80, "header, byte 24: expected a length of 0 to 9223372036854775807, got -1388")]
    [InlineData(24, 0, "control block, byte 0: expected a length of 0 to 600, got 680")]
    public void A_wrong_length_is_named(int at, int value, string message)
    {
        var patch = Patch("forward");
        patch[at] = (byte)value;
        Assert.Null(Apply(_old, patch));
        Assert.Equal($"{PathOf("patch")}: {message}", string.Join("|", _world.Errors));
    }

    [Fact]
    public void A_damaged_patch_makes_no_file_or_the_right_one()
    {
        var patch = Patch("forward");
        for (int i = 0; i < patch.Length; i++)
        {
            byte[] damaged = [.. patch];
            damaged[i] ^= 0x10;
            Assert.Equal(_new, Apply(_old, damaged) ?? _new);
            Assert.Equal(_new, Apply(_old, patch[..i]) ?? _new);
        }
    }
}
