/*
 * Finishes a folder of packed content: copies the compiled scripts in, lists the updatable files
 * with their MD5 hashes and lengths, and settles the version number. The state between runs lives
 * on disk, since the new list is compared with the previous ResList.json and the last number is
 * read back from version.xml. Bundles and Config/Common must exist beforehand, because enumerating
 * a missing folder throws, so this runs after the content is packed.
 */
using System;
using System.Globalization;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Xml;
using System.Xml.Linq;

namespace Cinderhold.Packer;

/// <summary>
/// Completes packed content to a version that can be installed or downloaded as an update: adds the scripts, the list of all
/// updatable files, and a version number that increases when one of them has changed.
/// </summary>
public sealed class Release(string outputFolder)
{
    public const string Scripts = "HotFixProjectDll.bytes";

    public void Write() => Write(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Cinderhold.Scripts.dll")));

    public void Write(byte[] scripts)
    {
        // The scripts come first because their compressed copy is itself an entry of the list.
        WriteScripts(scripts);
        string list = Path.Combine(outputFolder, "Config/Common/ResList.json"), files = ListFiles();
        int version = ReadVersion();
        // With version 7 on disk, an identical list keeps 7 and one changed hash gives 8. A
        // missing or damaged version file reads as 0, so the number starts again at 1 even if the
        // list is the same.
        bool isSame = version > 0 && File.Exists(list) && File.ReadAllText(list) == files;
        File.WriteAllText(list, files);
        WriteVersion(isSame ? version : version + 1);
    }

    private string VersionFile => Path.Combine(outputFolder, "Config/version.xml");

    private void WriteScripts(byte[] assembly)
    {
        File.WriteAllBytes(Path.Combine(outputFolder, Scripts), assembly);
        // Disposed when the method returns, which flushes the archive and closes the file before
        // ListFiles hashes it.
        using var packed = new GZipStream(File.Create(Path.Combine(outputFolder, Scripts + ".gz")), CompressionLevel.SmallestSize);
        packed.Write(assembly);
    }

    /// <summary>Lists the files by their names without folders.</summary>
    private string ListFiles()
    {
        var files = Directory.EnumerateFiles(Path.Combine(outputFolder, "Bundles"))
            .Concat(Directory.EnumerateFiles(Path.Combine(outputFolder, "Config/Common"), "*.bytes"))
            .Append(Path.Combine(outputFolder, Scripts + ".gz"));
        // The order must be the same in each run despite the parallel hashing, or the text would
        // differ and raise the version without a change.
        var entries = files.Order(StringComparer.Ordinal).AsParallel().AsOrdered()
            .Select(file => new ResProperty
            {
                Name = Path.GetFileName(file),
                Md5 = Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(file))),
                Length = new FileInfo(file).Length
            });
        return JsonSerializer.Serialize(new ResList { ListBundle_A = entries.ToList() });
    }

    /// <summary>Returns the last version number; 0 if the file is missing or damaged.</summary>
    private int ReadVersion()
    {
        try
        {
            // A missing element or attribute gives null and so 0, while a value that is no number
            // throws the FormatException caught below.
            return (int?)XDocument.Load(VersionFile).Root?.Element("version")?.Attribute("value") ?? 0;
        }
        catch (Exception error) when (error is IOException or XmlException or FormatException)
        {
            return 0;
        }
    }

    private void WriteVersion(int version)
    {
        new XDocument(new XElement("data",
            new XElement("version", new XAttribute("value", version)),
            new XElement("update", new XAttribute("type", 0)),
            new XElement("mainversion", new XAttribute("value", Engine.Machine.Version)))).Save(VersionFile);

        string text = version.ToString(CultureInfo.InvariantCulture);
        var record = new JsonObject
        {
            ["asset_version"] = text,
            ["meta_version"] = text,
            ["locale_version"] = text,
            ["hotfixDll_version"] = text,
            ["buildNumber"] = text
        };
        File.WriteAllText(Path.Combine(outputFolder, ClientConfig.LOCAL_VERSION_PATH), record.ToJsonString());
    }
}
