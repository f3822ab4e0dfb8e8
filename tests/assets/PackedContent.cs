using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Packer;

namespace Cinderhold.Tests.Assets;

/// <summary>A small content folder for one test. It is packed, and the engine reads it instead of the game's content.</summary>
public sealed class PackedContent : IDisposable
{
    private readonly string _before = Folders.Packaged, _folder = Directory.CreateTempSubdirectory("cinderhold-content-").FullName;

    public PackedContent(params (string File, string Text)[] files)
    {
        foreach (var (file, text) in files) Write(file, text);
        Pack();
    }

    public string Folder => Path.Combine(_folder, "content");
    public string Output => Path.Combine(_folder, "packed");
    public IReadOnlyList<string> Faults { get; private set; } = [];

    public void Write(string file, string text)
    {
        string path = Path.Combine(Folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    public void Pack()
    {
        Directory.CreateDirectory(Output);
        var classes = new Classes(typeof(Component).Assembly, typeof(UIManager).Assembly, typeof(PackedContent).Assembly);
        Faults = new Packing(Folder, Output, classes).Run().Select(fault => fault.ToString()).ToList();
        Folders.Packaged = Output;
    }

    /// <summary>Returns a file of the game's own content.</summary>
    public static string OfGame(string file) => File.ReadAllText(Repository.PathOf($"content/{file}"));

    public void Dispose()
    {
        Folders.Packaged = _before;
        Directory.Delete(_folder, recursive: true);
    }
}
