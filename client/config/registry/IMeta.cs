using Selvane.Config;

namespace Cinderhold;

/// <summary>A record read from a row of the designers' tables.</summary>
public interface IMeta
{
    string id { get; set; }

    /// <summary>The row, if its format allows keeping it; otherwise null.</summary>
    MetaKeyValueCollectionV2? keyValueCollection { get; set; }

    /// <summary>Reads all columns of the row. The row object is reused for the next row.</summary>
    void UpdatePropertyFrom(IMetaKeyValueCollection row);

    /// <summary>Called when all tables have been built. The row is null when the table was built row by row.</summary>
    void UpdatePropertyFromPost(IMetaKeyValueCollection? row);

    /// <summary>Called on the first record each time the table is built. Static indexes are cleared here.</summary>
    void Reset();
}
