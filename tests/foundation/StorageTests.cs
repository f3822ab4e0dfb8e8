using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using ShareLibs;
using Xunit;

namespace Cinderhold.Tests.Foundation;

/// <summary>Tests files and settings in a separate folder for each test.</summary>
public sealed class StorageTests : IDisposable
{
    private readonly World _world = new();
    private readonly string _before = Folders.Persistent, _folder = Directory.CreateTempSubdirectory("cinderhold-").FullName;

    public StorageTests() => Folders.Persistent = _folder;

    public void Dispose()
    {
        ChatPlayerData.Instance = null;
        StorageManager.ResetStatic();
        Folders.Persistent = _before;
        Directory.Delete(_folder, recursive: true);
        _world.Dispose();
    }

    private string In(string name) => Path.Combine(_folder, name);

    private string Put(string name, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(In(name))!);
        File.WriteAllText(In(name), text);
        return In(name);
    }

    [Fact]
    public void Settings_of_a_player_and_of_the_device_lie_apart()
    {
        Assert.Throws<InvalidOperationException>(() => LocalDataManager.GetInt("k"));
        ChatPlayerData.Instance = new ChatPlayerData { GameUid = -815 };
        LocalDataManager.SetInt("k", 2);
        LocalDataManager.SetCurInt("k", long.MinValue);
        Assert.Equal((2, long.MinValue, 2), (LocalDataManager.GetInt("k"), LocalDataManager.GetCurInt("k"), StoredSettings.GetInt("-815k")));

        Assert.True(LocalDataManager.GetBool("b", true));
        Assert.Equal("True", StoredSettings.GetText("-815bBool"));
        Assert.False(LocalDataManager.GetCurBool("b"));
        StoredSettings.Set("bBool", "perhaps");
        Assert.True(LocalDataManager.GetCurBool("b", true));
        Assert.True(LocalDataManager.GetCurBool("b"));
        StoredSettings.Set("-815bBool", "perhaps");
        Assert.Throws<FormatException>(() => LocalDataManager.GetBool("b"));

        StoredSettings.Set("n", "12a");
        Assert.Equal(9, LocalDataManager.GetCurInt("n", 9));
        LocalDataManager.SetCurString("s", "");
        Assert.Equal("d", LocalDataManager.GetCurString("s", "d"));
        Assert.True(LocalDataManager.HasKey("k", true));
        ChatPlayerData.Instance.GameUid = 0;
        LocalDataManager.SetInt("z", 1);
        Assert.False(LocalDataManager.HasKey("z", true)); // for this player the device's settings count
        LocalDataManager.ClearData();
        Assert.Equal(0, LocalDataManager.GetInt("z"));
    }

    [Fact]
    public void A_storage_reads_from_two_folders_and_writes_to_the_first()
    {
        var storages = StorageManager.Instance;
        storages.Add(StorageManager.eStorageTypes.Config, "Config", _folder, "update/res");
        storages.Add(StorageManager.eStorageTypes.Config, "Other", _folder, "");
        var config = storages.Get(StorageManager.eStorageTypes.Config);
        config.WriteAllBytes("Common/meta.bytes", [1, 2, 3, 4]);
        config.WriteAllBytes("Common/meta.bytes", [5]);
        Put("update/res/new.bytes", "n");
        Assert.Equal([5], config.ReadAllBytes("Common/meta.bytes", false)!);
        Assert.Equal([5], File.ReadAllBytes(In("Config/Common/meta.bytes")));
        Assert.Null(config.ReadAllBytes("Common/meta.bytes", true));
        Assert.True(config.Exists("new.bytes", true));
        Assert.Equal("Config/Common/x", config.GetRelativePath("Common/x"));
        config.Delete("Common/meta.bytes");
        config.Delete("Common/meta.bytes");

        using (config.GetStream("a/made", FileAccess.Read, FileMode.Open)) { }
        using (config.GetStream("a/new", FileAccess.Write, FileMode.CreateNew)) { }
        Assert.Throws<IOException>(() => config.GetStream("a/new", FileAccess.Write, FileMode.CreateNew));

        StorageManager.ResetStatic();
        Assert.Equal("The Storage is not exited.",
            Assert.Throws<Exception>(() => StorageManager.Instance.Get(StorageManager.eStorageTypes.Config)).Message);
    }

    [Fact]
    public void File_operations_tell_how_they_went()
    {
        static (bool?, string?, object?) Told(FileCatchData? result) => (result?.state, result?.message, result?.data);

        Assert.Equal((false, "", null), Told(FileManager.ReadAllBytes(In("none"))));
        Assert.Equal((false, "", ""), Told(FileManager.ReadAllText(In("none"))));
        Assert.Null(FileManager.ReadAllBytes(""));
        Assert.True(FileManager.DeleteFile(In("none")).state);
        Assert.False(FileManager.DeleteFile("").state);
        Assert.False(FileManager.WriteAllBytes(In("a"), (byte[]?)null).state);
        Assert.False(File.Exists(In("a")));
        Assert.Contains("missing", FileManager.WriteAllBytes(In("missing/a"), [1]).message);
        Assert.True(FileManager.WriteAllText(In("made/b"), "text")!.state);
        Assert.Equal((true, "", "text"), Told(FileManager.ReadAllText(In("made\\b").Replace('/', '\\'))));
        Assert.Equal((false, "", null), Told(FileManager.CopyFile(In("none"), In("c"))));
        Assert.True(FileManager.FileMove(In("made/b"), In("other/b")).state);
        Assert.Equal(4, FileManager.GetLength(In("other/b")));
        Assert.Equal("text"u8.ToArray(), FileManager.ReadStreamingAssets("file://" + In("other/b"))!.data);
        Assert.True(FileManager.ClearDirectory(In("other")));
        Assert.Empty(FileManager.GetAllFilesInFolder(In("other"))!);
    }

    [Fact]
    public void No_copy_or_renaming_ever_loses_a_file()
    {
        var file = Put("a", "old");
        Assert.True(FileManager.CopyFile(file, In("./a"))!.state);
        FileManager.FileRename(file, In("./a"));
        Assert.Equal("old", File.ReadAllText(file));

        Directory.CreateDirectory(In("taken")); // a folder in the way: the copy fails
        FileManager.FileRename(file, In("taken"));
        Assert.Equal("old", File.ReadAllText(file));

        FileManager.FileRename(file, Put("b", "replaced"));
        Assert.Equal("old", File.ReadAllText(In("b")));
        Assert.False(File.Exists(file));
    }

    [Fact]
    public void A_folder_copy_tells_of_an_error_at_any_depth_and_goes_on()
    {
        Put("from/1/file", "1");
        Put("from/2/file", "2");
        Directory.CreateDirectory(In("to/1/file")); // a folder in the way
        var result = FileManager.CopyDirectory(In("from"), In("to"))!;
        Assert.False(result.state);
        Assert.Contains("file", result.message);
        Assert.Equal("2", File.ReadAllText(In("to/2/file")));
        Assert.True(FileManager.CopyDirectory(In("none"), In("new"))!.state);

        ZPath.CopyFolder(In("from"), In("to2"));
        Assert.Equal("1", File.ReadAllText(In("to2/1/file")));
        Directory.CreateDirectory(In("to2/empty/deep"));
        Assert.False(ZPath.RemoveEmptyDirectory(In("to2")));
        Assert.Equal(["1", "2"], Directory.GetDirectories(In("to2")).Select(Path.GetFileName).Order());
    }

    [Fact]
    public void A_folder_is_not_copied_into_itself()
    {
        Put("from/1/file", "1");
        Assert.False(FileManager.CopyDirectory(In("from"), In("from/1/copy"))!.state);
        Assert.Throws<IOException>(() => ZPath.CopyFolder(In("from"), In("from/copy")));
        Assert.Equal([In("from/1")], Directory.GetDirectories(In("from"), "*", SearchOption.AllDirectories));
    }

    [Theory]
    [InlineData("a/Resources/ui/Resources/x.png", "x.png")]
    [InlineData("a/b.png", "Resources")]
    [InlineData("", null)]
    public void PathUtil_cuts_behind_the_last_marker(string path, string? expected) =>
        Assert.Equal(expected, PathUtil.RemoveResourcePath(path));

    [Fact]
    public void PathUtil_and_ZPath_write_forward_slashes()
    {
        Assert.Equal("a/b.png", PathUtil.RemovePath("a/b.png", "workassets"));
        Assert.Equal("Assets/x/Assets", PathUtil.GetAssetPath(@"c:\Assets\x\Assets"));
        Assert.Equal("folder", PathUtil.RemoveFileExtension("folder.old/file"));
        Assert.Equal(".png", PathUtil.GetFileExtension("a.PNG"));
        Assert.Throws<ArgumentOutOfRangeException>(() => PathUtil.RemoveResourcePath("a/Resources"));
        Assert.Equal("file:///home/a/b", ZPath.GetRemotePath("/home", @"a\b"));
        Assert.Equal("http://host/a", ZPath.GetRemotePath("http://host", "a"));
        Assert.Null(ZPath.GetCombinePath());
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2048, 1)]
    [InlineData(1024 * 1024 + 1, 2)]
    public void Packed_files_unpack_to_what_they_were(int length, int chunks)
    {
        var random = new Random(3);
        var noise = new byte[length];
        random.NextBytes(noise);
        foreach (var plain in new[] { new byte[length], noise })
        {
            File.WriteAllBytes(In("p"), plain);
            var packed = CompressUtil.CompressFile(In("p"));
            Assert.Equal(packed, new FileInfo(In("p")).Length);
            Assert.Equal(CompressUtil.Compress(plain), File.ReadAllBytes(In("p")));
            if (plain == noise && length > 0) Assert.InRange(packed, length + 3 * chunks, length + 6 * chunks); // stored
            Assert.Equal(length, CompressUtil.UnCompressFile(In("p")));
            Assert.True(plain.AsSpan().SequenceEqual(File.ReadAllBytes(In("p"))));
        }

        Assert.Equal(0, CompressUtil.CompressFile(In("none")));
        Assert.False(File.Exists(In("none")));
    }

    [Fact]
    public void A_damaged_packed_file_stays_and_is_named()
    {
        var bytes = CompressUtil.Compress(new byte[5000])[..^3];
        File.WriteAllBytes(In("torn"), bytes);
        Assert.Contains(In("torn"), Assert.Throws<EndOfStreamException>(() => CompressUtil.UnCompressFile(In("torn"))).Message);
        Assert.Equal(bytes, File.ReadAllBytes(In("torn")));
        Assert.Equal(["torn"], Directory.GetFiles(_folder).Select(Path.GetFileName));
    }

    [Fact]
    public void Check_sums_are_those_of_zlib()
    {
        Assert.Equal(0xCBF43926u, CRC32Util.Compute("123456789"u8.ToArray()));
        Assert.Equal(0u, CRC32Util.Compute(Array.Empty<byte>()));
        var bytes = Enumerable.Range(0, 10_001).Select(i => (byte)(i * 7)).ToArray();
        File.WriteAllBytes(In("c"), bytes);
        Assert.Equal(CRC32Util.Compute(bytes), CRC32Util.Compute(In("c")));
        Assert.Equal(0u, CRC32Util.Compute(In("none")));
        Assert.Contains("none", Assert.Single(_world.Errors));
    }

    [Fact]
    public void Texts_are_ciphered_with_the_key_of_the_setting()
    {
        Assert.Throws<CryptographicException>(() => EncryptUtility.EncryptString("id"));
        StoredSettings.Set(EncryptUtility.KeySetting, "k3y-f0r!");
        EncryptUtility.MakeKey(); // there is one
        var ciphered = EncryptUtility.EncryptString("Müller");
        Assert.Equal("Müller", EncryptUtility.DecryptString(ciphered));
        Assert.Equal("", EncryptUtility.DecryptString(EncryptUtility.EncryptString("")));
        Assert.Equal(12, EncryptUtility.EncryptString("").Length);
        // The key is also the initialization vector. Any implementation of DES gives this result for "abc".
        Assert.Equal("abc", Encoding.UTF8.GetString(Plain(EncryptUtility.EncryptString("abc"), "k3y-f0r!")));
        Assert.Throws<CryptographicException>(() => EncryptUtility.DecryptString(ciphered, "k3y-f0r"));
        Assert.Throws<FormatException>(() => EncryptUtility.DecryptString("*"));
    }

    private static byte[] Plain(string ciphered, string key)
    {
        using var des = DES.Create();
        des.Key = Encoding.ASCII.GetBytes(key);
        return des.DecryptCbc(Convert.FromBase64String(ciphered), des.Key);
    }

    [Fact]
    public void Numbers_in_bytes_begin_with_the_highest()
    {
        Assert.Equal([0xFF, 0xFF, 0xFF, 0xFE], ByteArrayUtil.intToBytes(-2));
        var bytes = new byte[6];
        var at = 0;
        ByteArrayUtil.intCopyToBytes(1, bytes, ref at);
        ByteArrayUtil.shortCopyToByteArray(-2, bytes, ref at);
        Assert.Equal([0, 0, 0, 1, 0xFF, 0xFE], bytes);
        at = 0;
        Assert.Equal((1, -2, 6), (ByteArrayUtil.readInt(bytes, ref at), ByteArrayUtil.readShort(bytes, ref at), at));

        Assert.Equal(4, CommonUtil.WriteInt2BEBytes(bytes, -2, 0));
        Assert.Equal((-2, -2), (CommonUtil.ReadIntFromBEBytes(bytes, 0), CommonUtil.ReadShortFromBEBytes(new MemoryStream(bytes), 2)));

        var overlapping = new byte[] { 7, 0, 0, 0 };
        UPKUtils.Copy(overlapping, 0, overlapping, 1, 3);
        Assert.Equal([7, 7, 7, 7], overlapping);
        Assert.Throws<ArgumentException>(() => UPKUtils.Copy(overlapping, 2, overlapping, 0, 3));
    }

    [Fact]
    public void The_log_goes_to_a_file_and_that_of_the_run_before_is_kept()
    {
        Put("output/gamelog.txt", "last run\n");
        Put("output/usingMsgs.csv", "kept\n");
        var files = new GMMod();
        for (var i = 0; i < 10; i++) Log.Warning("w" + i);
        Log.Write(LogKind.Assert, "t", "no stack");
        Log.Error("torn");
        files.WriteMsg("msg");

        bool Written() => files.GetLogContent() is { Count: > 12 } && File.ReadAllText(In("output/usingMsgs.csv")) == "kept\nmsg\n";
        Assert.True(SpinWait.SpinUntil(Written, 5000));
        var lines = files.GetLogContent();
        Assert.Equal([.. Enumerable.Range(0, 10).Select(i => "w" + i), "t: no stack", "torn"], lines.Take(12));
        Assert.Contains(nameof(StorageTests), string.Concat(lines.Skip(12)));
        Assert.Equal("last run\n", File.ReadAllText(In("output/gamelog-pre.txt")));
    }
}
