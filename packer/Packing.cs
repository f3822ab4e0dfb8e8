using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Threading.Tasks;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>
/// Packs the content folder for the game. Drawings are rendered again only if they have changed; everything else is quick and
/// always packed again, so that every reference is checked.
/// </summary>
public sealed class Packing(string contentFolder, string outputFolder, Classes classes)
{
    private static readonly IContentCheck[] _checks =
    [
        new BundleNamesAreUnique(), new ShadersBearTheirPath(), new ShadersCanBeRead(), new ControllersLeadSomewhere(),
        new StoryNamesExist(), new RowsHaveTheirPictures(),
    ];

    private readonly ConcurrentBag<Fault> _faults = [];
    private readonly ConcurrentDictionary<string, Packed> _packed = new();

    /// <summary>The packed result of a source: a digest of all its inputs, and the bundles that it depends on.</summary>
    public readonly record struct Packed(Source Source, string Digest, IReadOnlyList<string> Needs);

    public IEnumerable<Fault> Run()
    {
        var content = new Content(contentFolder, classes);
        var before = ReadDigests();
        Parallel.ForEach(content.Sources, source => Pack(source, content, before));
        foreach (var check in _checks)
            foreach (var fault in check.Run(content)) _faults.Add(fault);

        new BundleList(content, outputFolder).Write(_packed);
        foreach (var gone in before.Keys.Except(_packed.Keys)) File.Delete(Path.Combine(outputFolder, gone));
        File.WriteAllLines(DigestFile, _packed.Select(entry => $"{entry.Value.Digest} {entry.Key}"));
        return _faults.Distinct().OrderBy(fault => fault.Place.File, StringComparer.Ordinal).ThenBy(fault => fault.Place.Line);
    }

    private string DigestFile => Path.Combine(outputFolder, ".digests");

    private void Pack(Source source, Content content, Dictionary<string, string> before)
    {
        string path = Path.Combine(outputFolder, source.Packed), digest = "";
        var to = new PackedFileBuilder();
        var faults = new List<Fault>();
        bool isSound = Try(() =>
        {
            digest = Digest(source, content);
            if (digest != "" && before.GetValueOrDefault(source.Packed) == WithLength(digest)) return;
            source.Kind.Pack(source, content, to, faults);
            Write(to.IsEmpty ? Broken() : to.ToArray(Path.GetFileName(source.Packed)));
        });
        // Without this file the game would find nothing, or use the old version.
        if (!isSound) Try(() => Write(Broken()));
        foreach (var fault in faults) _faults.Add(fault);
        // A source with faults gets no digest, so it is read again the next time and its faults are reported again.
        var packed = new Packed(source, faults.Count == 0 && digest != "" ? WithLength(digest)
            : "-", to.Strings.Where(text => text.StartsWith("Bundles/")).ToList());
        _packed[source.Packed] = packed;
        if (source.SecondPacked is not { } second || content.Makes(second) || !File.Exists(path)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(outputFolder, second))!);
        File.Copy(path, Path.Combine(outputFolder, second), overwrite: true);
        _packed[second] = packed;

        // The length makes sure that a packed file is created again if it was deleted or cut off.
        string WithLength(string inputs) => $"{inputs}:{(File.Exists(path) ? new FileInfo(path).Length : -1)}";

        byte[] Broken() => PackedFileBuilder.Broken(faults[^1].ToString());

        void Write(byte[] bytes)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, bytes);
        }

        bool Try(Action work)
        {
            try
            {
                work();
                return true;
            }
            catch (Exception exception)
            {
                // After any error the other files are still packed, and all faults are reported.
                faults.Add(exception is FaultException known ? known.Fault : new(new(source.File, 0), exception.Message));
                return false;
            }
        }
    }

    private static string Digest(Source source, Content content)
    {
        if (source.Kind.Inputs(source, content) is not { } files) return "";
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(source.Kind.Recipe));
        foreach (var file in files)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(file));
            hash.AppendData(content.Bytes(file));
        }
        return Convert.ToHexString(hash.GetHashAndReset(), 0, 16);
    }

    private Dictionary<string, string> ReadDigests() => !File.Exists(DigestFile) ? []
        : File.ReadLines(DigestFile).Select(line => line.Split(' ', 2)).Where(parts => parts.Length == 2).ToDictionary(parts => parts[1], parts => parts[0]);
}
