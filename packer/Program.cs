using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading;
using Cinderhold.Packer.Match3;
using Cinderhold.Packer.Tables;

namespace Cinderhold.Packer;

/// <summary>Packs the content folder into the output folder, and reports all faults.</summary>
public static class Program
{
    /// <summary>Packs content that does not consist of assets. Each method returns its faults.</summary>
    private static readonly Func<string, string, IEnumerable<string>>[] _others = [new TableContent().Pack, new Match3Content().Pack];

    public static int Main(string[] args)
    {
        if (args is not [var content, var output])
        {
            Console.Error.WriteLine("Cinderhold.Packer CONTENT-FOLDER OUTPUT-FOLDER");
            return 2;
        }
        // The game's own table writers print messages that are not needed here.
        var told = Console.Out;
        Console.SetOut(TextWriter.Null);
        var faults = Pack(Path.GetFullPath(content), Path.GetFullPath(output), () => told.WriteLine("Packing the content..."));
        foreach (var fault in faults) Console.Error.WriteLine(fault);
        if (faults.Count > 0) Console.Error.WriteLine($"Faults in the content: {faults.Count}");
        return faults.Count == 0 ? 0 : 1;
    }

    /// <param name="starting">Called before packing, if anything has changed since the last time.</param>
    public static IReadOnlyList<string> Pack(string contentFolder, string outputFolder, Action? starting = null)
    {
        Directory.CreateDirectory(outputFolder);
        using var alone = WaitForTurn(Path.Combine(outputFolder, ".lock"));
        var stamp = new Stamp(contentFolder, outputFolder);
        if (stamp.Faults() is { } known) return known;
        starting?.Invoke();

        var classes = new Classes(typeof(Engine.Component).Assembly, typeof(ClientConfig).Assembly);
        var faults = new Packing(contentFolder, outputFolder, classes).Run().Select(fault => fault.ToString())
            .Concat(new Content(contentFolder, classes).Names.FaultsOfCode())
            .Concat(_others.SelectMany(pack => pack(contentFolder, outputFolder))).ToList();
        PlainFiles.Copy(contentFolder, outputFolder);
        new Release(outputFolder).Write();
        stamp.Set(faults);
        return faults;
    }

    /// <summary>Locks the output folder. Other processes may pack at the same time, for example when two scenes are started.</summary>
    private static FileStream WaitForTurn(string path)
    {
        for (int tries = 0; ; tries++)
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (tries < 600)
            {
                Thread.Sleep(100);
            }
        }
    }
}
