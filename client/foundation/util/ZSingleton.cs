using Cinderhold;
using Cinderhold.Engine;

namespace ZSingleton;

/// <summary>
/// The base of components that exist once. Each is created on its own object at its first use, and destroyed when a battle ends.
/// </summary>
public class Singleton<T> : ZComponentBase where T : Singleton<T>, new()
{
    private static T? _instance;

    /// <summary>The newest component becomes the instance, even if it comes from a template.</summary>
    protected Singleton()
    {
        if (_instance != null) Log.Info($"Singleton {typeof(T).FullName} duplicated");
        _instance = (T)this;
        Scenes.Loaded -= ForgetDestroyed;
        Scenes.Loaded += ForgetDestroyed;
    }

    public static T Instance
    {
        get
        {
            if (_instance == null)
            {
                var host = new SceneObject("");
                _instance = host.AddComponent<T>();
                host.Name = typeof(T).FullName!;
                ZSingletonManager.Add(host);
            }

            return _instance!;
        }
    }

    protected virtual void OnObjectDestroyed()
    {
    }

    // A destroyed instance would keep the objects of its scene in memory, and the scripts that ran before a soft restart.
    private static void ForgetDestroyed(string scene, SceneLoadMode mode)
    {
        if (_instance is { IsDestroyed: true }) _instance = null;
        ZSingletonManager.ForgetDestroyed();
    }
}
