using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;

namespace Cinderhold.Packer;

/// <summary>
/// Remembers the state of the content, the game's assemblies and the packed files at the last packing, and the faults found then.
/// </summary>
public sealed class Stamp
{
    private readonly string _outputFolder, _file, _inputs;

    public Stamp(string contentFolder, string outputFolder)
    {
        // Each program and each build configuration has a stamp of its own, since tests and game may be started alternately.
        var build = new DirectoryInfo(AppContext.BaseDirectory);
        (_outputFolder, _file) = (outputFolder, Path.Combine(outputFolder, $".{build.Parent?.Name}-{build.Name}"));
        _inputs = Digest(FilesBelow(contentFolder).Concat(build.EnumerateFiles("Cinderhold.*.dll"))
            .Select(file => $"{file.FullName} {file.Length} {file.LastWriteTimeUtc.Ticks}"));
    }

    /// <summary>Returns the faults of the last packing; null if anything has changed since.</summary>
    public IReadOnlyList<string>? Faults() =>
        File.Exists(_file) && File.ReadAllLines(_file) is [var then, .. var faults] && then == Now() ? faults : null;

    public void Set(IEnumerable<string> faults) => File.WriteAllLines(_file, faults.Prepend(Now()));

    private static IEnumerable<FileInfo> FilesBelow(string folder) => new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories);

    private static string Digest(IEnumerable<string> lines) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', lines.Order(StringComparer.Ordinal)))));

    // Only the lengths of packed files are compared, since another build may have written the same content again.
    private string Now() =>
        _inputs + Digest(FilesBelow(_outputFolder).Where(file => !file.Name.StartsWith('.')).Select(file => $"{file.FullName} {file.Length}"));
}
