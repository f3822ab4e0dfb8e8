using System.Collections.Generic;

namespace Selvane.Config;

/// <summary>
/// A sheet of the designers' tables. It enumerates its rows in the order of the file. All rows share one object, so callers must
/// copy what they keep.
/// </summary>
public interface IMetaItemSet : IEnumerator<IMetaKeyValueCollection>
{
    string name { get; }

    /// <summary>The number of data rows.</summary>
    int totalCount { get; }

    HashSet<string>? UsedKeys { get; }
    Dictionary<string, byte>? UsedKeysTypes { get; }
    List<string> PropNames { get; }

    /// <summary>The type of each column, which can hold all its cells.</summary>
    Dictionary<string, byte> GetAllPropertyNameAndType();

    IMetaKeyValueCollection? GetMetaPropsById(string id);
    bool HasMetaProps(string id);
}
