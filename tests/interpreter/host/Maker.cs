namespace Cinderhold.SampleHost;

/// <summary>Creates objects of a class that the caller names.</summary>
public class Maker<T> where T : new()
{
    public static T Made => new();

    public static TOther Make<TOther>() where TOther : new() => new();
}
