using System;
using System.Collections.Generic;
using System.IO;
using System.Text;
using Cinderhold;

namespace Selvane.Config;

public static partial class ConfigFormatter
{
    private const int SKIP_BUFF_LEN = 1024;

    private static readonly byte[] _skipBuffer = new byte[SKIP_BUFF_LEN];

    /// <summary>Writes the texts of all languages and closes the stream.</summary>
    public static void SerializeLocale(Stream outStream, IReadOnlyDictionary<string, Dictionary<string, string>> languageKeyMap)
    {
        outStream.SetLength(0);
        using var writer = new BinaryWriter(new LZ4Stream(outStream, LZ4StreamMode.Compress, LZ4StreamFlags.None, WriteBlockSize));
        writer.Write(languageKeyMap.Count);
        foreach (var (language, texts) in languageKeyMap)
        {
            writer.Write(language);
            WriteDict(texts, writer);
        }
    }

    public static void WriteDict(IReadOnlyDictionary<string, string> dict, BinaryWriter writer)
    {
        writer.Write(dict.Count);
        foreach (var (key, value) in dict)
        {
            writer.Write(key);
            writer.Write(value);
        }
    }

    public static Dictionary<string, Dictionary<string, string>> DeserializeLocale(byte[] src)
    {
        using var reader = OpenLocale(src);
        int count = ReadCount(reader, "languages");
        var languages = new Dictionary<string, Dictionary<string, string>>();
        for (int i = 0; i < count; i++) languages.Add(reader.ReadString(), ReadDict(reader));
        return languages;
    }

    /// <summary>
    /// Reads one language, or the fallback if the file lacks it. Decompression stops after that language. Without either, both
    /// results are null.
    /// </summary>
    public static (string? Name, Dictionary<string, string>? Texts) DeserializeLocale(byte[] src, string? language, string? fallback)
    {
        var found = FindLanguage(src, language);
        return found.Name == null && fallback != null ? FindLanguage(src, fallback) : found;
    }

    public static Dictionary<string, string> ReadDict(BinaryReader reader)
    {
        int count = ReadCount(reader, "texts");

        // A language has about 30,000 texts. With a greater count, the dictionary only grows as texts are actually read.
        var dict = new Dictionary<string, string>(Math.Min(count, 1 << 16));
        for (int i = 0; i < count; i++) dict.Add(reader.ReadString(), reader.ReadString());
        return dict;
    }

    public static void FakeReadDict(BinaryReader reader)
    {
        int count = ReadCount(reader, "texts");
        for (int i = 0; i < count; i++)
        {
            FakeReadString(reader);
            FakeReadString(reader);
        }
    }

    /// <summary>
    /// Skips a text without creating a string, since twenty languages with 30,000 texts each may precede the requested one.
    /// </summary>
    public static void FakeReadString(BinaryReader reader)
    {
        int left = ConfigFormatUtil.Read7BitEncodedInt(reader);
        while (left > 0)
        {
            int read = reader.Read(_skipBuffer, 0, Math.Min(left, SKIP_BUFF_LEN));
            if (read == 0) return; // the stream has ended, which the next read reports
            left -= read;
        }
    }

    /// <summary>Like <see cref="FakeReadString"/>, for a stream that can seek.</summary>
    public static void SkipString(BinaryReader reader)
    {
        int length = ConfigFormatUtil.Read7BitEncodedInt(reader);
        reader.BaseStream.Seek(length, SeekOrigin.Current);
    }

    private static (string? Name, Dictionary<string, string>? Texts) FindLanguage(byte[] src, string? language)
    {
        using var reader = OpenLocale(src);
        int count = ReadCount(reader, "languages");
        for (int i = 0; i < count; i++)
        {
            string name = reader.ReadString();
            if (name == language) return (name, ReadDict(reader));
            FakeReadDict(reader);
        }
        return (null, null);
    }

    private static BinaryReader OpenLocale(byte[] src) =>
        new(new LZ4Stream(new MemoryStream(src), LZ4StreamMode.Decompress), Encoding.UTF8);

    private static int ReadCount(BinaryReader reader, string items)
    {
        int count = reader.ReadInt32();
        return count >= 0 ? count : throw new InvalidDataException($"locale: expected a count of {items}, got {count}");
    }
}
