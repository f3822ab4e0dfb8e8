namespace Cinderhold;

/// <summary>Calls static methods of the phone app's main activity. A desktop has no such class, so the calls do nothing.</summary>
public static class CallMainActivityMethod
{
    private static readonly string ClassPath = AndroidUtil.bundleID + ".MainActivity";

    public static void Call(string method, params object?[] args)
    {
        if (!RunsOnPhone) return;
        using var handle = Java.Class(ClassPath);
        handle.Call(method, args);
    }

    public static string CallString(string method, params object?[] args)
    {
        if (!RunsOnPhone) return "";
        using var handle = Java.Class(ClassPath);
        return handle.Call<string>(method, args);
    }

    public static bool CallBool(string method, params object?[] args)
    {
        if (!RunsOnPhone) return false;
        using var handle = Java.Class(ClassPath);
        return handle.Call<bool>(method, args);
    }

    private static bool RunsOnPhone => System.OperatingSystem.IsAndroid();
}
