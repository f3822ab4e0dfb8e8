namespace Cinderhold;

/// <summary>A plain object made on first use and kept for as long as the game runs.</summary>
public class Singleton<T> where T : class, new()
{
    private static T? instance;

    protected Singleton()
    {
    }

    public static T Instance => instance ??= new T();
}
