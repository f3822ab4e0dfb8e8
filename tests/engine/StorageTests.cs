/*
 * Checks that settings reach the disk, survive a damaged file and that file names are kept within
 * a folder. Each test points the static Folders.Persistent at a fresh temporary folder, and
 * Dispose restores it before deleting that folder. Changing the folder is also how a test makes
 * StoredSettings forget what it holds in memory.
 */
using System;
using System.IO;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Engine;

public sealed class StorageTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor body, so the former folder is remembered
    /// before it is replaced.
    /// </summary>
    private readonly string _before = Folders.Persistent, _folder = Directory.CreateTempSubdirectory("cinderhold-").FullName;

    public StorageTests() => Folders.Persistent = _folder;

    public void Dispose()
    {
        Folders.Persistent = _before;
        Directory.Delete(_folder, recursive: true);
    }

    // The settings are read again whenever the folder has changed.
    private void ReadAfresh()
    {
        Folders.Persistent = Path.Combine(_folder, "other");
        // The answer does not matter. Asking makes the store notice the other folder; without it
        // the switch back would go unseen and values would still come from memory.
        StoredSettings.Has("level");
        Folders.Persistent = _folder;
    }

    [Fact]
    public void Settings_are_on_disk_at_once()
    {
        // JSON has no number for NaN, so it needs a form of its own that reads back as NaN.
        StoredSettings.Set("nothing", float.NaN);
        StoredSettings.Set("volume", 0.5f);
        StoredSettings.Set("level", 12);
        StoredSettings.Set("name", "Mara 玛拉");

        string other = Path.Combine(_folder, "copy");
        Directory.CreateDirectory(other);
        File.Copy(Path.Combine(_folder, "settings.json"), Path.Combine(other, "settings.json"));
        Folders.Persistent = other; // as after a killed process: only the file is left
        Assert.Equal((0.5f, 12, "Mara 玛拉"), (StoredSettings.GetFloat("volume"), StoredSettings.GetInt("level"), StoredSettings.GetText("name")));
        // The default is 1, so a value that was lost would show up as 1.
        Assert.True(float.IsNaN(StoredSettings.GetFloat("nothing", 1)));
        Assert.Equal(7, StoredSettings.GetInt("name", 7)); // another kind reads as absent
    }

    [Theory]
    [InlineData("{ broken")]
    [InlineData("")]
    [InlineData(null)]
    public void A_damaged_or_lost_file_gives_way_to_the_earlier_one(string? left)
    {
        string file = Path.Combine(_folder, "settings.json");
        StoredSettings.Set("level", 12);
        // The second change moves the first state, level without name, to the ".earlier" file,
        // hence 12 and an empty name below.
        StoredSettings.Set("name", "Mara");
        if (left == null) File.Delete(file);
        else File.WriteAllText(file, left);

        ReadAfresh();
        Assert.Equal((12, ""), (StoredSettings.GetInt("level"), StoredSettings.GetText("name"))); // as before the last change
        Assert.Equal(left != null, File.Exists(file + ".damaged"));
        // With the earlier file gone, only a rewritten settings.json can still supply the level.
        File.Delete(file + ".earlier");
        ReadAfresh(); // the earlier settings were stored again
        Assert.Equal(12, StoredSettings.GetInt("level"));
    }

    [Fact]
    public void A_setting_holds_until_the_end_of_the_game_if_it_cannot_be_stored()
    {
        Folders.Persistent = Path.Combine(_folder, "missing");
        StoredSettings.Set("level", 12);
        Assert.Equal(12, StoredSettings.GetInt("level"));
    }

    /// <summary>
    /// Inside returns null for a refused name. Going up is allowed as long as the result stays
    /// within: "a/../b" is just "b", but "a/../../b" ends beside the folder.
    /// </summary>
    [Theory]
    [InlineData("a/b.bytes", true)]
    [InlineData("a\\b.bytes", true)]
    [InlineData("a/../b", true)]
    [InlineData("../b", false)]
    [InlineData("a/../../b", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("..", false)]
    [InlineData("", false)]
    public void Names_from_outside_never_leave_their_folder(string name, bool stays) =>
        Assert.Equal(stays, Folders.Inside(_folder, name) != null);
}
