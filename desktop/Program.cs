using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold.Desktop;

internal static class Program
{
    private static int Main(string[] args)
    {
        // "--frames 3" ends the game after three frames: the tests start it so.
        int frames = args is ["--frames", var count] ? int.Parse(count, CultureInfo.InvariantCulture) : -1;

        BuiltInAssets.WarmUp(); // while the window opens
        using var window = new GameWindow("Cinderhold");
        EncryptUtility.MakeKey();
        Engine.Scenes.Load("PreloadScene");
        window.Run(frames);
        return 0;
    }
}
