using System.Collections.Generic;
using System.IO;
using System.Linq;
using Selvane.Config;

namespace Cinderhold.Packer.Tables;

/// <summary>Packs content/tables into the game's table container, and content/texts into one file per language.</summary>
public sealed class TableContent
{
    private static readonly IGameDataCheck[] Checks =
        [new FilesAreTables(), new IdsAreUnique(), new ReferencesExist(), new TextsAreComplete(), new GuidesLeadSomewhere(), new LevelsExist(),
            new StoriesCanEnd(), new RoadLevelsTellTheirWin()];

    /// <summary>
    /// Writes the files to Config/Common in the output folder, and returns all faults. Content with faults is packed as far as
    /// possible, so that the game can still be started.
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
            // The language of the file comes first, since the game stops reading after it. The others are needed when the player
            // changes the language.
            var ordered = languages.OrderBy(other => other.Key != language).ToDictionary();
            ConfigFormatter.SerializeLocale(File.Create(Path.Combine(folder, $"Locale_{language}.bytes")), ordered);
        }

        // With known faults the game would only report the same errors again, without their positions.
        return faults.Count > 0 ? faults : GameReadsTables.Run(tables.ToArray());
    }

    private static Dictionary<string, string> ReadTexts(GameData data, string language)
    {
        string first = data.Languages.First();
        var texts = new Dictionary<string, string>();
        foreach (var row in data.Texts.SelectMany(sheet => sheet.Rows))
            texts.TryAdd(row["key"], (row[language] == "" ? row[first] : row[language]).Replace("\\n", "\n")); // each text is a single line
        return texts;
    }
}
