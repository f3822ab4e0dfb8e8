/*
 * Keeps loose values by name in one dictionary per value type, so the same name can hold an int
 * and a string independently. A setter creates its dictionary on first use, the getters fall back
 * to the caller's value, and removing from a dictionary that was never created does nothing. None
 * of these methods schedules a change or notifies handlers. Dispose, which also runs on recycling,
 * empties everything through ClearProperty.
 */
using System.Collections.Generic;

namespace ZAD.Framework.Map;

// Named values that the scripts attach to a map object. The capacity is only used for the first value of each type.
public partial class MapFieldUpdateVO
{
    private Dictionary<string, int>? _intProps;
    private Dictionary<string, long>? _longProps;
    private Dictionary<string, sbyte>? _sbyteProps;
    private Dictionary<string, string?>? _stringProps;
    private Dictionary<string, bool>? _boolProps;

    public int GetIntProperty(string name, int otherwise) => Read(_intProps, name, otherwise);
    public void SetIntProperty(string name, int value, int capacity) => (_intProps ??= new(capacity))[name] = value;
    public void RemoveIntProperty(string name) => _intProps?.Remove(name);

    public long GetLongProperty(string name, long otherwise) => Read(_longProps, name, otherwise);
    public void SetLongProperty(string name, long value, int capacity) => (_longProps ??= new(capacity))[name] = value;
    public void RemoveLongProperty(string name) => _longProps?.Remove(name);

    public sbyte GetSbyteProperty(string name, sbyte otherwise) => Read(_sbyteProps, name, otherwise);
    public void SetSbyteProperty(string name, sbyte value, int capacity) => (_sbyteProps ??= new(capacity))[name] = value;
    public void RemoveSbyteProperty(string name) => _sbyteProps?.Remove(name);

    /// <summary>
    /// A stored null counts as a value: after SetStringProperty("a", null, 4), the getter returns
    /// null and not the fallback.
    /// </summary>
    public string? GetStringProperty(string name, string? otherwise) => Read(_stringProps, name, otherwise);
    public void SetStringProperty(string name, string? value, int capacity) => (_stringProps ??= new(capacity))[name] = value;
    public void RemoveStringProperty(string name) => _stringProps?.Remove(name);

    public bool GetBoolProperty(string name, bool otherwise) => Read(_boolProps, name, otherwise);
    public void SetBoolProperty(string name, bool value, int capacity) => (_boolProps ??= new(capacity))[name] = value;
    public void RemoveBoolProperty(string name) => _boolProps?.Remove(name);

    /// <summary>
    /// Empties the dictionaries but keeps them, so a reused object can fill them again without
    /// allocating new ones.
    /// </summary>
    public void ClearProperty()
    {
        _intProps?.Clear();
        _longProps?.Clear();
        _sbyteProps?.Clear();
        _stringProps?.Clear();
        _boolProps?.Clear();
    }

    private static T Read<T>(Dictionary<string, T>? bag, string name, T otherwise) =>
        bag != null && bag.TryGetValue(name, out var value) ? value : otherwise;
}
