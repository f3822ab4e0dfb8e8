using Cinderhold;
using Cinderhold.Engine;

namespace ZSingleton;

/// <summary>A component made on first use on an object of its own, and discarded when a battle ends.</summary>
public class Singleton<T> : ZComponentBase where T : Singleton<T>, new()
{
    private static T? _instance;

    /// <summary>Also one that a template brings along becomes the instance: the newest wins.</summary>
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

    // A destroyed instance still refers to the objects of its scene, and through them to the scripts of before a soft restart.
    private static void ForgetDestroyed(string scene, SceneLoadMode mode)
    {
        if (_instance is { IsDestroyed: true }) _instance = null;
        ZSingletonManager.ForgetDestroyed();
    }
}
