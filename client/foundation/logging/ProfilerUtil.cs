namespace Cinderhold;

/// <summary>As <see cref="Framework.Utils.Profiling"/>, with a call at each end.</summary>
public static class ProfilerUtil
{
    public static void BeginSample(string name)
    {
    }

    public static void EndSample()
    {
    }
}
