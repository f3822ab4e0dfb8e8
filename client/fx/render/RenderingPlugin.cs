using System.Runtime.InteropServices;
using System.Text;

namespace Cinderhold;

/// <summary>The rendering plug-in, with the entry points of a native library. It draws nothing and only logs its calls.</summary>
internal static unsafe class RenderingPlugin
{
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    public delegate void RenderEvent(int eventId);

    private static readonly RenderEvent _onRenderEvent = eventId => Tell($"RenderingPlugin: event {eventId}");
    private static nint _log;

    public static nint GetRenderEventFunc() => Marshal.GetFunctionPointerForDelegate(_onRenderEvent);
    public static void DirectCallFunc() => Tell("RenderingPlugin: called");
    public static void InitCSharpDelegate(nint log) => _log = log;

    private static void Tell(string text)
    {
        if (_log == 0) return;
        var bytes = Encoding.UTF8.GetBytes(text);
        fixed (byte* first = bytes) ((delegate* unmanaged[Cdecl]<nint, int, void>)_log)((nint)first, bytes.Length);
    }
}
