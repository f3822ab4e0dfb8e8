using System;

namespace Cinderhold.Engine;

/// <summary>What the reader of an asset has at hand.</summary>
internal readonly record struct AssetContext(PackedFile File, PackedReader Data, string Name, Action<EngineObject> Started)
{
    /// <summary>An asset that this one refers to: in its own file by number, or in another.</summary>
    public EngineObject? ReadReference(Type type)
    {
        string file = Data.ReadString(), name = Data.ReadString();
        var asset = file == "" ? File.Get(name, type) : AssetFiles.Refer(file, name == "" ? null : name, type, keep: File.IsKept);
        if (asset is null) Log.Error($"{Data.Place}: there is no {type.Name} '{file}{(name == "" ? "" : "#" + name)}'");
        return asset is null ? AssetStandIns.Make(type, file) : asset;
    }
}
