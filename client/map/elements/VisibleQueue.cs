using System.Collections.Generic;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>
/// A set of display records that is also processed as a stack. Records that were taken from the stack remain in the set.
/// </summary>
public class VisibleQueue
{
    private readonly Dictionary<long, MapDisplayData> _byKey = new(2048);
    private int _index;

    /// <summary>All records, in the order in which they were added.</summary>
    public List<MapDisplayData> objects { get; } = new(2048);

    public static long GetKey(long id, int type) => id * 1000 + type;

    public void Clear()
    {
        objects.Clear();
        _byKey.Clear();
        _index = 0;
    }

    public void Add(MapDisplayData display)
    {
        long key = GetKey(display.signature, display.type);
        if (!_byKey.TryAdd(key, display))
        {
            var stored = _byKey[key];
            if (stored.type != display.type)
                Log.Error($"VisibleQueue Add Error: {stored.type}::{stored.signature}::{display.signature} {display.type}");
            return;
        }

        // The records before the index have not been processed yet. A record that is added during the processing must also be
        // inserted there.
        objects.Insert(_index++, display);
    }

    public bool Contains(long signature, int type) => _byKey.ContainsKey(GetKey(signature, type));
    public bool HasMore() => _index > 0;
    public MapDisplayData GetNext() => objects[--_index];
}
