using System;
using System.Linq;
using System.Threading.Tasks;

namespace Cinderhold.Engine;

/// <summary>
/// The assets that come with the game, by path without extension and ignoring case, for example "Match/ZUIManager". They stay
/// loaded. Templates are returned as they are; <see cref="EngineObject.Copy{T}(T, Transform, bool)"/> makes living copies.
/// </summary>
public static class BuiltInAssets
{
    /// <summary>Prepares the first template and its first copy on a worker thread. Called when the program starts.</summary>
    public static void WarmUp() => Task.Run(() =>
    {
        AssetFiles.FilesAt("");
        AuthoredType.Of(typeof(AnimationCurve)).Prepare();
    });

    /// <summary>
    /// Returns null when there is no asset of this type. For a component's type, returns that component of the template.
    /// </summary>
    public static T? Load<T>(string path) where T : EngineObject => Load(path, typeof(T)) as T;

    public static EngineObject? Load(string path, Type type) =>
        typeof(Component).IsAssignableFrom(type)
            ? ((SceneObject?)AssetFiles.Find(path, typeof(SceneObject)))?.GetComponent(type)
            : AssetFiles.Find(path, type);

    /// <summary>Reads the file on a worker thread.</summary>
    public static AssetLoading<T> LoadAsync<T>(string path) where T : EngineObject
    {
        var waiting = AssetFiles.FilesAt(path).Where(file => PackedFile.FindOpen(file) == null).ToList();
        return AssetLoading<T>.Start(() => AssetFiles.ReadAside(waiting), files =>
        {
            foreach (var file in files) file.Register();
            return Load<T>(path);
        });
    }

    /// <summary>Frees the memory of all assets that are no longer used. This takes a while, so it belongs between two scenes.</summary>
    public static void UnloadUnused()
    {
        PackedFile.ForgetUnused();
        DrawLooks.ForgetSoon();
    }

    /// <summary>Frees the memory of one asset. The next request loads it again.</summary>
    public static void Unload(EngineObject asset) => asset.DestroyNow();
}
