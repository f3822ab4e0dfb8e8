using System;
using System.Linq;
using System.Threading.Tasks;

namespace Cinderhold.Engine;

/// <summary>
/// The assets that come with the game, by path without extension: "Match/ZUIManager". Upper and lower case are alike.
/// They stay loaded; templates are given as they are, and <see cref="EngineObject.Copy{T}(T, Transform, bool)"/> makes living ones.
/// </summary>
public static class BuiltInAssets
{
    /// <summary>Does in the background what the first template and its first copy would wait for. For the program's first moment.</summary>
    public static void WarmUp() => Task.Run(() =>
    {
        AssetFiles.FilesAt("");
        AuthoredType.Of(typeof(AnimationCurve)).Prepare();
    });

    /// <summary>Null when there is none of this type. For a component's type: that component of the template.</summary>
    public static T? Load<T>(string path) where T : EngineObject => Load(path, typeof(T)) as T;

    public static EngineObject? Load(string path, Type type) =>
        typeof(Component).IsAssignableFrom(type)
            ? ((SceneObject?)AssetFiles.Find(path, typeof(SceneObject)))?.GetComponent(type)
            : AssetFiles.Find(path, type);

    /// <summary>Reads the file in the background.</summary>
    public static AssetLoading<T> LoadAsync<T>(string path) where T : EngineObject
    {
        var waiting = AssetFiles.FilesAt(path).Where(file => PackedFile.FindOpen(file) == null).ToList();
        return AssetLoading<T>.Start(() => AssetFiles.ReadAside(waiting), files =>
        {
            foreach (var file in files) file.Register();
            return Load<T>(path);
        });
    }

    /// <summary>Gives back the memory of all that nothing uses any more. It takes a while: between two scenes, not in one.</summary>
    public static void UnloadUnused()
    {
        PackedFile.ForgetUnused();
        DrawLooks.ForgetSoon();
    }

    /// <summary>Gives back the memory of one asset; who asks for it again gets a new one.</summary>
    public static void Unload(EngineObject asset) => asset.DestroyNow();
}
