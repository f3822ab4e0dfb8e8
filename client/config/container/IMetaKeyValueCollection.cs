using System.Collections.Generic;

namespace Selvane.Config;

/// <summary>A row of a sheet. Its cells are read by column name, as the type that the caller requests.</summary>
public interface IMetaKeyValueCollection
{
    string? ReadString(string key);
    int ReadInt(string key);
    long ReadLong(string key);
    float ReadFloat(string key);
    double ReadDouble(string key);
    string? ReadString(string key, string? defaultVal);
    int ReadInt(string key, int defaultVal);
    long ReadLong(string key, long defaultVal);
    float ReadFloat(string key, float defaultVal);
    double ReadDouble(string key, double defaultVal);
    Dictionary<string, string?> AllToDictionary();
    HashSet<string>? GetUsedKeys();
    bool ContainsKey(string key);
}
