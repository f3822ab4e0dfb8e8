using System.Collections.Generic;

namespace Selvane.Config;

/// <summary>
/// A sheet of the designers' tables. It walks over its rows in the order of the file; every step hands out the same
/// row object with other values, so copy what you want to keep.
/// </summary>
public interface IMetaItemSet : IEnumerator<IMetaKeyValueCollection>
{
    string name { get; }

    /// <summary>How many rows of data the sheet has.</summary>
    int totalCount { get; }

    HashSet<string>? UsedKeys { get; }
    Dictionary<string, byte>? UsedKeysTypes { get; }
    List<string> PropNames { get; }

    /// <summary>For each column the one type that can hold all its cells.</summary>
    Dictionary<string, byte> GetAllPropertyNameAndType();

    IMetaKeyValueCollection? GetMetaPropsById(string id);
    bool HasMetaProps(string id);
}
