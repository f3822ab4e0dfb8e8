using System.Collections.Generic;

namespace Cinderhold;

/// <summary>A story event with the table rows of its actions.</summary>
public class PuzzleMiniEventMetaData
{
    public int eventId;
    public string? param1, param2;
    public List<PuzzleMiniBehaviour_XQBMeta> behaviours = [];
}
