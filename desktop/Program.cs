using System.Globalization;
using Raylib_cs;

namespace Cinderhold.Desktop;

internal static class Program
{
    private static int Main(string[] args)
    {
        // "--frames 3" ends the game after three frames: the tests start it so.
        int framesLeft = args is ["--frames", var count] ? int.Parse(count, CultureInfo.InvariantCulture) : -1;

        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(540, 960, "Cinderhold");
        while (!Raylib.WindowShouldClose() && framesLeft-- != 0)
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(new Color(0x17, 0x34, 0x3D, 0xFF));
            Raylib.EndDrawing();
        }
        Raylib.CloseWindow();
        return 0;
    }
}
