using System.Collections.Generic;

namespace Cinderhold.Packer.Tables;

/// <summary>
/// Loads the packed tables with the game's own code. Errors that the game would log at its start are reported as faults.
/// </summary>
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
