using System.Collections.Generic;
using System.IO;
using System.Linq;
using Selvane.Config;

namespace Cinderhold.Packer.Tables;

/// <summary>
/// Packs content/tables into the container of the game's tables, and content/texts into a file for each language.
/// </summary>
public sealed class TableContent
{
    private static readonly IGameDataCheck[] Checks =
        [new FilesAreTables(), new IdsAreUnique(), new ReferencesExist(), new TextsAreComplete(), new GuidesLeadSomewhere(), new LevelsExist(),
            new StoriesCanEnd(), new RoadLevelsTellTheirWin()];

    /// <summary>
    /// Writes into Config/Common of the output folder, and returns every fault it found. Who works on a text still gets a
    /// game to look at: what has a fault is packed as well as it goes.
    /// </summary>
    public IEnumerable<string> Pack(string contentFolder, string outputFolder)
    {
        var data = new GameData(contentFolder);
        var faults = Checks.SelectMany(check => check.Run(data)).ToList();
        string folder = Path.Combine(outputFolder, "Config", "Common");
        Directory.CreateDirectory(folder);

        var tables = new MemoryStream();
        ConfigFormatter.SerializeMeta(tables, data.Tables.ToDictionary(table => table.Key, table => table.Value.ToCells()), null);
        File.WriteAllBytes(Path.Combine(folder, "meta_Main.bytes"), tables.ToArray());

        var languages = data.Languages.ToDictionary(language => language, language => ReadTexts(data, language));
        foreach (string language in languages.Keys)
        {
            // The file's own language comes first, so that reading ends there. The others let a player change their mind.
            var ordered = languages.OrderBy(other => other.Key != language).ToDictionary();
            ConfigFormatter.SerializeLocale(File.Create(Path.Combine(folder, $"Locale_{language}.bytes")), ordered);
        }

        // The game would only repeat what the checks have told, without its place.
        return faults.Count > 0 ? faults : GameReadsTables.Run(tables.ToArray());
    }

    private static Dictionary<string, string> ReadTexts(GameData data, string language)
    {
        string first = data.Languages.First();
        var texts = new Dictionary<string, string>();
        foreach (var row in data.Texts.SelectMany(sheet => sheet.Rows))
            texts.TryAdd(row["key"], (row[language] == "" ? row[first] : row[language]).Replace("\\n", "\n")); // a text stands in one line of its file
        return texts;
    }
}
