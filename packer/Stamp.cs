using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;

namespace Cinderhold.Packer;

/// <summary>Remembers what the content and the game's classes looked like when it was last packed, and what was wrong with it.</summary>
public sealed class Stamp
{
    private readonly string _file, _now;

    public Stamp(string contentFolder, string outputFolder)
    {
        // Each program that packs has one, and each of its builds: the tests and the game take turns.
        string build = string.Join('-', AppContext.BaseDirectory.TrimEnd('/').Split('/').TakeLast(2));
        _file = Path.Combine(outputFolder, $".{build}");
        var text = new StringBuilder();
        var files = Directory.EnumerateFiles(contentFolder, "*", SearchOption.AllDirectories).Concat(Directory.EnumerateFiles(AppContext.BaseDirectory, "Cinderhold.*.dll"));
        foreach (var file in files.Order(StringComparer.Ordinal).Select(file => new FileInfo(file)))
            text.Append(file.FullName).Append(' ').Append(file.Length).Append(' ').Append(file.LastWriteTimeUtc.Ticks).Append('\n');
        _now = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())));
    }

    /// <summary>The faults that were found then; null when anything changed since.</summary>
    public IReadOnlyList<string>? Faults() =>
        File.Exists(_file) && File.ReadAllLines(_file) is [var then, .. var faults] && then == _now ? faults : null;

    public void Set(IEnumerable<string> faults) => File.WriteAllLines(_file, faults.Prepend(_now));
}
