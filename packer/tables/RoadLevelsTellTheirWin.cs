extern alias scripts;

using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Packer.Tables;

/// <summary>
/// Checks that the road contains no king's or story battles: they do not report a victory, so the player could not continue after
/// such a level.
/// </summary>
public sealed class RoadLevelsTellTheirWin : IGameDataCheck
{
    public IEnumerable<string> Run(GameData data) =>
        from row in data.Rows("PuzzleMiniLevel_XQB")
        where int.TryParse(row["id"], out int id) && id >= scripts::Campaign.FirstRow
        where int.TryParse(StoriesCanEnd.LevelTypeOf(data, row), out int type) && (ZMapLevelType)type is ZMapLevelType.KING or ZMapLevelType.STORY
        select $"{row.Place}: '{row["json"]}' is a king's or story level, which cannot be won on the road: choose another kind";
}
