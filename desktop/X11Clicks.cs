using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Cinderhold.Desktop;

/// <summary>
/// Keeps SDL from counting a short tap twice. An X server reports each click for the mouse itself, and again for the pointer that all
/// mice share. If the window manager holds back the second report until the button is up, SDL takes it for another click.
/// </summary>
internal static unsafe class X11Clicks
{
    private const int GenericEvent = 35, ButtonPress = 4, ButtonRelease = 5;

    public static void CountOnce() => SDL_SetX11EventHook(&IsWanted, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool IsWanted(nint user, nint next)
    {
        var header = (Header*)next;
        if (header->Type != GenericEvent || header->Kind is not (ButtonPress or ButtonRelease) || header->Click == null) return true;
        return header->Click->Device != header->Click->Mouse;
    }

    private struct Header
    {
        public int Type;
        public nint Serial;
        public int IsSent;
        public nint Display;
        public int Extension, Kind, Number;
        public Click* Click;
    }

    private struct Click
    {
        public int Type;
        public nint Serial;
        public int IsSent;
        public nint Display;
        public int Extension, Kind;
        public nint Time;
        public int Device, Mouse;
    }
}
