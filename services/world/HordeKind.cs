using System.Collections.Generic;
using System.Linq;
using Selvane.Config;

namespace Cinderhold.Services.Worlds;

/// <summary>A row of the table of opponents that stands on the world map.</summary>
public sealed record HordeKind(int Level, string NameKey, Goods Reward)
{
    private const int OnWorldMap = 1;

    /// <summary>Reads all kinds of hordes, the weakest first.</summary>
    public static List<HordeKind> Read(IMetaItemSet opponents)
    {
        List<HordeKind> kinds = [];
        for (opponents.Reset(); opponents.MoveNext();)
            if (opponents.Current is var row && row.ReadInt("type") == OnWorldMap)
                kinds.Add(new HordeKind(row.ReadInt("level"), row.ReadString("name") ?? "", Goods.Parse(row.ReadString("npcReward"))));
        return [.. kinds.OrderBy(kind => kind.Level)];
    }
}
