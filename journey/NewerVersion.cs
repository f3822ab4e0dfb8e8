using System;
using System.IO;
using System.Text;
using Cinderhold.Packer;

namespace Cinderhold.Journey;

/// <summary>Creates a newer version of the content, whose scripts differ from the packaged ones in a visible text.</summary>
internal static class NewerVersion
{
    private const string Packaged = "artifacts/content";

    /// <summary>Copies the package and replaces a text in its scripts by another of the same length.</summary>
    public static void Publish(string folder, string text, string newText)
    {
        var scripts = File.ReadAllBytes(Path.Combine(Packaged, Release.Scripts));
        byte[] before = Literal(text), after = Literal(newText);
        int at = scripts.AsSpan().IndexOf(before);
        if (at < 0 || before.Length != after.Length)
            throw new JourneyException($"expected a text of the scripts and one as long, got \"{text}\" and \"{newText}\"");
        after.CopyTo(scripts, at);

        foreach (string file in Directory.EnumerateFiles(Packaged, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(folder, Path.GetRelativePath(Packaged, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
        new Release(folder).Write(scripts);
    }

    // In an assembly a short literal is preceded by one byte with its length.
    private static byte[] Literal(string text) => [(byte)(2 * text.Length + 1), .. Encoding.Unicode.GetBytes(text)];
}
