using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>What the reader of an asset has at hand.</summary>
internal readonly record struct AssetContext(PackedFile File, PackedReader Data, string Name, Action<EngineObject> Started)
{
    // A missing tree stands in the wood a hundred times: one line is enough.
    private static readonly HashSet<string> _toldMissing = [];

    /// <summary>An asset that this one refers to: in its own file by number, or in another.</summary>
    public EngineObject? ReadReference(Type type)
    {
        string file = Data.ReadString(), name = Data.ReadString();
        // Of another template, one of its components may be meant.
        bool isPart = typeof(Component).IsAssignableFrom(type);
        var kind = isPart ? typeof(SceneObject) : type;
        var asset = file == "" ? File.Get(name, kind) : AssetFiles.Refer(file, name == "" ? null : name, kind, user: File);
        if (isPart) asset = ((SceneObject?)asset)?.GetComponent(type);
        if (asset is null && $"{Data.Place}: there is no {type.Name} '{file}{(name == "" ? "" : "#" + name)}'" is var line
            && _toldMissing.Add(line)) Log.Error(line);
        return asset is null ? AssetStandIns.Make(type, file) : asset;
    }
}
