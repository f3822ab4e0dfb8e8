using System.Collections.Concurrent;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>The name of a shader property, stored as a number that is quick to compare.</summary>
public readonly record struct ShaderProperty(int Id)
{
    private static readonly ConcurrentDictionary<string, int> _ids = new();
    private static readonly List<string> _names = [];

    public static readonly ShaderProperty Color = "_Color", MainTexture = "_MainTex", MainTexturePlace = "_MainTex_ST";

    public string Name
    {
        get { lock (_names) return (uint)Id < (uint)_names.Count ? _names[Id] : ""; }
    }

    public static implicit operator ShaderProperty(int id) => new(id);

    public static implicit operator ShaderProperty(string name) => new(_ids.GetOrAdd(name, static name =>
    {
        lock (_names)
        {
            // Another thread may have added the name in the meantime.
            int known = _names.IndexOf(name);
            if (known >= 0) return known;
            _names.Add(name);
            return _names.Count - 1;
        }
    }));
}
