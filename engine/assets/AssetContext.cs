using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>What an asset's reader needs besides the packed data.</summary>
internal readonly record struct AssetContext(PackedFile File, PackedReader Data, string Name, Action<EngineObject> Started)
{
    // A missing asset may be used a hundred times, so it is logged only once.
    private static readonly HashSet<string> _toldMissing = [];

    /// <summary>Reads a reference to another asset, in this file or in another one.</summary>
    public EngineObject? ReadReference(Type type)
    {
        string file = Data.ReadString(), name = Data.ReadString();
        // A reference to a component leads to the template that the component is part of.
        bool isPart = typeof(Component).IsAssignableFrom(type);
        var kind = isPart ? typeof(SceneObject) : type;
        var asset = file == "" ? File.Get(name, kind) : AssetFiles.Refer(file, name == "" ? null : name, kind, user: File);
        if (isPart) asset = ((SceneObject?)asset)?.GetComponent(type);
        if (asset is null && $"{Data.Place}: there is no {type.Name} '{file}{(name == "" ? "" : "#" + name)}'" is var line
            && _toldMissing.Add(line)) Log.Error(line);
        return asset is null ? AssetStandIns.Make(type, file) : asset;
    }
}
