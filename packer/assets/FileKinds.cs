using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>Files that are packed unchanged, since the game reads their format itself.</summary>
public abstract class FileKind(Type type, string packedEnding, params string[] endings) : IAssetKind
{
    public IReadOnlyList<string> Endings => endings;
    public string PackedEnding => packedEnding;

    public string? Offer(Source source, Type wanted, string name, Content content) => name == "" && wanted.IsAssignableFrom(type) ? "" : null;

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        var bytes = content.Bytes(source.File);
        if (Check(source, bytes) is { } fault) faults.Add(new(new(source.File, 0), fault));
        var data = to.Add(type.Name, NameOf(source));
        WriteHead(data);
        data.WriteBytes(bytes);
    }

    protected virtual string NameOf(Source source) => Path.GetFileName(source.Path);

    protected virtual void WriteHead(PackedWriter data)
    {
    }

    /// <summary>Returns the fault of a file; null if it has none.</summary>
    protected virtual string? Check(Source source, byte[] bytes) => null;
}

/// <summary>All files of no other kind.</summary>
public sealed class TextKind() : FileKind(typeof(TextAsset), ".bytes", ".txt", ".bytes", ".xml", ".csv");

public sealed class SoundKind() : FileKind(typeof(AudioClip), ".asset", ".wav")
{
    protected override string? Check(Source source, byte[] bytes)
    {
        try
        {
            AudioClip.FromWav(source.File, bytes);
            return null;
        }
        catch (InvalidDataException exception)
        {
            return exception.Message;
        }
    }
}

/// <summary>The game's own shaders. Their path below resources/Shaders is their name.</summary>
public sealed class ShaderKind() : FileKind(typeof(Shader), ".shader", ".glsl")
{
    public const string Folder = "Shaders/";

    protected override string NameOf(Source source) => ShaderName(source);

    public static string ShaderName(Source source) => source.Path.StartsWith(Folder) ? source.Path[Folder.Length..] : source.Path;
}

/// <summary>A font file. For a font that is installed on the machine see <see cref="MachineFontKind"/>.</summary>
public sealed class FontKind() : FileKind(typeof(Font), ".asset", ".ttf", ".otf", ".ttc")
{
    protected override void WriteHead(PackedWriter data) => data.WriteString("");
}

/// <summary><c>{ "family": "Noto Sans CJK SC" }</c></summary>
public sealed class MachineFontKind : IAssetKind
{
    public IReadOnlyList<string> Endings => [".font.json"];
    public string PackedEnding => ".asset";

    public string? Offer(Source source, Type type, string name, Content content) => name == "" && type.IsAssignableFrom(typeof(Font)) ? "" : null;

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        var node = content.Read(source);
        to.Add(nameof(Font), Path.GetFileName(source.Path)).WriteString(node["family"]?.Text ?? throw node.Fault("a font needs a \"family\"").Thrown());
    }
}
