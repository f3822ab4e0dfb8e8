namespace Cinderhold;

/// <summary>Turns touches into what they mean on the map.</summary>
public partial class TouchManager
{
    private static TouchManager? _instance;

    public static TouchManager instance => _instance ??= new TouchManager();

    /// <summary>Once a frame.</summary>
    public void Update()
    {
    }
}
