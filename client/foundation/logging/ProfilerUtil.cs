namespace Cinderhold;

/// <summary>Like <see cref="Framework.Utils.Profiling"/>, with separate calls for the beginning and the end.</summary>
public static class ProfilerUtil
{
    public static void BeginSample(string name)
    {
    }

    public static void EndSample()
    {
    }
}
