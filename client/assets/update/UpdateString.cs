/*
 * Loads the update's texts for one language from a packaged XML file into a table and looks them
 * up by key. Callers share the instance from GetInstance and must run Initializer before GetString
 * finds any text. ResetStatic drops the instance, so the next GetInstance starts with an empty
 * table.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Xml.Linq;
using Cinderhold;
using Cinderhold.Engine;

namespace GameUpdate;

/// <summary>The texts of the update, which are available before the game's own texts.</summary>
public class UpdateString
{
    private const string ResourcePath = "GameGui/UpdteString", LastResort = "english";

    private static UpdateString? m_instance;

    private readonly Dictionary<string, string> m_stringTable = [];

    public static UpdateString GetInstance() => m_instance ??= new UpdateString();
    public static void ResetStatic() => m_instance = null;

    public void Initializer(string? languageName) => LoadString(languageName);

    /// <param name="languageName">The device's name for the language. The file maps it to one of its languages.</param>
    public void LoadString(string? languageName)
    {
        if (BuiltInAssets.Load<TextAsset>(ResourcePath) is not { } file)
        {
            OutputLogger.Error("failed to load updatestring file!");
            return;
        }
        var root = XDocument.Parse(file.Text).Root!;
        string name = root.Attribute("language")!.Value;
        // The root's language attribute stays in force when the device gives no name, or when its
        // alias is missing or empty.
        if (!string.IsNullOrEmpty(languageName) && FindAlias(root, languageName) is { Length: > 0 } alias) name = alias;
        if (name == "") name = LastResort;
        D.warn("{0}", "language: " + name);
        // Unlike the alias search, which ignores case, this lookup needs the element's exact name.
        if (root.Element(name) is not { } texts)
        {
            OutputLogger.Error($"failed to get node [{name}]!");
            return;
        }
        // Add throws on a key that is already present, so keys must be unique within a language
        // and each instance can load its texts only once.
        foreach (var text in texts.Elements("string")) m_stringTable.Add(text.Attribute("key")!.Value, text.Attribute("value")!.Value);
    }

    public string GetString(string? key) => string.IsNullOrEmpty(key) ? "" : m_stringTable.GetValueOrDefault(key, "");

    private static string? FindAlias(XElement root, string languageName) => root.Element("alias")?.Elements()
        .FirstOrDefault(alias => languageName.Equals(alias.Attribute("n")?.Value, StringComparison.OrdinalIgnoreCase))?.Attribute("v")?.Value;
}
