using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Cinderhold.Engine;

/// <summary>A packed file that the game loads and unloads itself. The bundle's data may begin at any byte of the file.</summary>
public sealed class AssetBundle : EngineObject
{
    private static readonly Dictionary<string, AssetBundle> _loaded = [];

    private readonly string _path;
    private readonly PackedFile _file;

    private AssetBundle(string path, PackedFile file)
    {
        _path = path;
        _file = file;
        Name = file.Name;
        file.IsLoaded = true;
    }

    /// <summary>
    /// Finds the file to use in place of the packaged one, for example a downloaded update. It gets the bundle's file name.
    /// </summary>
    public static Func<string, string?>? Finder { get; set; }

    /// <summary>All bundles that are loaded.</summary>
    public static IReadOnlyCollection<AssetBundle> Loaded => _loaded.Values;

    /// <summary>
    /// Loads a bundle at once, even while it is also being loaded in the background. Returns null when the file does not exist. A
    /// damaged file is logged, and stand-ins take the place of its assets. A bundle that is already loaded is returned again.
    /// </summary>
    public static AssetBundle? Load(string path, int offset = 0)
    {
        path = Path.GetFullPath(path);
        return _loaded.GetValueOrDefault(path) ?? Open(path, PackedFile.FindOpen(path) ?? PackedFile.Read(path, offset));
    }

    public static AssetLoading<AssetBundle> LoadAsync(string path, int offset = 0)
    {
        path = Path.GetFullPath(path);
        return AssetLoading<AssetBundle>.Start(
            () =>
            {
                var file = PackedFile.Read(path, offset);
                file?.Prepare();
                return file;
            },
            file => _loaded.GetValueOrDefault(path) ?? Open(path, file));
    }

    /// <summary>Finds an asset by name, ignoring case; null when the bundle has none of this name and type.</summary>
    public EngineObject? LoadAsset(string name, Type? type = null) => _file.Get(name, type ?? typeof(EngineObject));
    public T? LoadAsset<T>(string name) where T : EngineObject => (T?)LoadAsset(name, typeof(T));

    public AssetLoading<EngineObject> LoadAssetAsync(string name, Type? type = null) =>
        AssetLoading<EngineObject>.Start(() => name, n => IsDestroyed ? null : LoadAsset(n, type));

    public List<T> LoadAll<T>() where T : EngineObject => _file.GetAll<T>().ToList();

    /// <summary>Closes the bundle. Its assets stay, or are destroyed and then equal null wherever they are used.</summary>
    public void Unload(bool destroyAssets)
    {
        if (IsDestroyed) return;
        _loaded.Remove(_path);
        _file.Unload(destroyAssets);
        MarkDestroyed();
    }

    private protected override void OnDestroying() => Unload(destroyAssets: true);

    private static AssetBundle? Open(string path, PackedFile? file) => file == null ? null : _loaded[path] = new AssetBundle(path, file.Register());
}
