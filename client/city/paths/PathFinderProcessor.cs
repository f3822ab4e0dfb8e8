namespace Cinderhold;

/// <summary>Finds ways through the city, on a thread of its own.</summary>
public partial class PathFinderProcessor
{
    private static PathFinderProcessor? _instance;

    public static PathFinderProcessor instance => _instance ??= new PathFinderProcessor();

    /// <summary>Ends its thread.</summary>
    public void Stop()
    {
    }
}
