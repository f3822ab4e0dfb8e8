namespace Cinderhold;

/// <summary>The base of objects that exist once. The object is created at its first use and kept until the game ends.</summary>
public class Singleton<T> where T : class, new()
{
    private static T? instance;

    protected Singleton()
    {
    }

    public static T Instance => instance ??= new T();
}
