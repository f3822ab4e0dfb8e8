namespace Cinderhold;

/// <summary>The base of objects that exist once, are created at their first use, and can be destroyed and created again.</summary>
public class SingletonNew<T> where T : SingletonNew<T>, new()
{
    private static T? s_instance;

    public static T Instance => GetInstance();

    public static T GetInstance()
    {
        CreateInstance();
        return s_instance!;
    }

    public static void CreateInstance()
    {
        if (s_instance != null) return;

        // Stored first, since Init may use the instance.
        s_instance = new T();
        s_instance.Init();
    }

    public static void DestroyInstance()
    {
        if (s_instance == null) return;
        s_instance.UnInit();
        s_instance = null;
    }

    public static bool HasInstance() => s_instance != null;

    public virtual void Init()
    {
    }

    public virtual void UnInit()
    {
    }
}
