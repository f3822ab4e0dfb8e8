using System.Collections.Generic;

namespace Cinderhold.Packer.Tables;

/// <summary>Lets the game itself read the packed tables: what it complains about at start-up is a fault here.</summary>
internal static class GameReadsTables
{
    public static List<string> Run(byte[] tables)
    {
        lock (ClientConfig.cacheMetaErrors)
        {
            ClientConfig.cacheMetaErrors.Clear();
            MetaManager.StartParseMeta(tables);
            List<string> faults = [.. ClientConfig.cacheMetaErrors];
            foreach (string name in Settings.GetUnreadNames()) faults.Add($"tables/Setting_XQB.tsv: nothing reads the setting '{name}'");
            ClientConfig.cacheMetaErrors.Clear();
            return faults;
        }
    }
}
