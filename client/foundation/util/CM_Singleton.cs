/*
 * Keeps one static instance for each type T. The getter uses the remembered component, then one
 * found in the scene, and creates a named object only when both are absent. Destruction and
 * quitting clear the reference.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A singleton component, which is found in the scene or created.</summary>
public class CM_Singleton<T> : Component where T : CM_Singleton<T>, new()
{
    private static T? _instance;

    public static T instance
    {
        get
        {
            if (_instance == null) _instance = Scenes.FindFirst<T>();
            if (_instance == null)
            {
                _instance = new SceneObject().AddComponent<T>();
                _instance.SceneObject.Name = _instance.GetType().Name;
            }

            return _instance;
        }
    }

    public virtual void OnObjectDestroyed() => _instance = null;

    protected virtual void OnAppQuit() => _instance = null;

    protected void OnCreated() => _instance = Scenes.FindFirst<T>();
}
