using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Cinderhold.Packer.Tables;

/// <summary>Checks that the level files of small puzzle battles exist.</summary>
public sealed class LevelsExist : IGameDataCheck
{
    public IEnumerable<string> Run(GameData data) =>
        from row in data.Rows("PuzzleMiniLevel_XQB")
        where !File.Exists(Path.Combine(data.Folder, "match3", "levels", row["json"] + ".json"))
        select $"{row.Place}: json names '{row["json"]}', which is no level in match3/levels";
}
