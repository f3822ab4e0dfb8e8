using System.Runtime.InteropServices;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Calls the drawing plug-in.</summary>
public static class UseRenderingPlugin
{
    /// <summary>Receives a text of the plug-in and its length in bytes.</summary>
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    public delegate void LogDelegate(nint text, int length);

    private const int CallsForAnEvent = 1000, EventId = 1;

    /// <summary>The plug-in keeps the address of this delegate, so the delegate must not be collected.</summary>
    private static LogDelegate? _log;

    public static int everyFrame;

    public static nint GetRenderEventFunc() => RenderingPlugin.GetRenderEventFunc();
    public static void DirectCallFunc() => RenderingPlugin.DirectCallFunc();
    public static void InitCSharpDelegate(LogDelegate callback)
    {
        _log = callback;
        RenderingPlugin.InitCSharpDelegate(Marshal.GetFunctionPointerForDelegate(callback));
    }

    public static void LogMessageFromCpp(nint text, int length) =>
        OutputLogger.Log(Marshal.PtrToStringUTF8(text, length), level: OutputLogger.LogLevel.Important);

    public static void ShowLog() => InitCSharpDelegate(LogMessageFromCpp);

    /// <summary>Adds a call of the plug-in to the buffer, once in a thousand calls.</summary>
    public static void CallPluginAtEndOfFrames(CommandBuffer buffer)
    {
        if (++everyFrame < CallsForAnEvent) return;
        buffer.Call(Marshal.GetDelegateForFunctionPointer<RenderingPlugin.RenderEvent>(GetRenderEventFunc()).Invoke, EventId);
        everyFrame = 0;
    }
}
