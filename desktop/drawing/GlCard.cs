using System.Runtime.InteropServices;
using Cinderhold.Engine;

namespace Cinderhold.Desktop;

/// <summary>Reads the properties of the graphics card from the driver.</summary>
internal static unsafe class GlCard
{
    private const uint Vendor = 0x1F00, Renderer = 0x1F01, Version = 0x1F02, MaxTextureSize = 0xD33, MaxCubemapSize = 0x851C;

    public static GraphicsCard Read() => new(Text(Renderer), "OpenGL " + Text(Version), Text(Vendor), Number(MaxTextureSize), Number(MaxCubemapSize));

    private static string Text(uint what) => Marshal.PtrToStringUTF8((nint)Gl.glGetString(what)) ?? "unknown";

    private static int Number(uint what)
    {
        int value = 0;
        Gl.glGetIntegerv(what, &value);
        return value;
    }
}
