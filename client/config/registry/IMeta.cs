using Selvane.Config;

namespace Cinderhold;

/// <summary>A record that was read from a row of the designers' tables.</summary>
public interface IMeta
{
    string id { get; set; }

    /// <summary>The row itself, where its format lets it live on; null otherwise.</summary>
    MetaKeyValueCollectionV2? keyValueCollection { get; set; }

    /// <summary>Reads all columns at once: the row object serves the next row as well.</summary>
    void UpdatePropertyFrom(IMetaKeyValueCollection row);

    /// <summary>Runs when all tables are built. The row is missing when the table was built row by row.</summary>
    void UpdatePropertyFromPost(IMetaKeyValueCollection? row);

    /// <summary>Runs once for each build of the table, on its first record; static indexes are emptied here.</summary>
    void Reset();
}
