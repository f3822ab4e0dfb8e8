using System.Runtime.InteropServices;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Reaches the plug-in that may add drawing of its own to the game's.</summary>
public static class UseRenderingPlugin
{
    /// <summary>Is told a text of so many bytes.</summary>
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    public delegate void LogDelegate(nint text, int length);

    private const int CallsForAnEvent = 1000, EventId = 1;

    /// <summary>The plug-in keeps its address, so it has to stay.</summary>
    private static LogDelegate? _log;

    public static int everyFrame;

    public static nint GetRenderEventFunc() => RenderingPlugin.GetRenderEventFunc();
    public static void DirectCallFunc() => RenderingPlugin.DirectCallFunc();
    public static void InitCSharpDelegate(LogDelegate callback) => RenderingPlugin.InitCSharpDelegate(Marshal.GetFunctionPointerForDelegate(_log = callback));

    public static void LogMessageFromCpp(nint text, int length) =>
        OutputLogger.Log(Marshal.PtrToStringUTF8(text, length), level: OutputLogger.LogLevel.Important);

    public static void ShowLog() => InitCSharpDelegate(LogMessageFromCpp);

    /// <summary>Lets the plug-in draw at every thousandth call.</summary>
    public static void CallPluginAtEndOfFrames(CommandBuffer buffer)
    {
        if (++everyFrame < CallsForAnEvent) return;
        buffer.Call(Marshal.GetDelegateForFunctionPointer<RenderingPlugin.RenderEvent>(GetRenderEventFunc()).Invoke, EventId);
        everyFrame = 0;
    }
}
