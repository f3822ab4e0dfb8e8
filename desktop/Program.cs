using System;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold.Desktop;

internal static class Program
{
    private static int Main(string[] args)
    {
        // "--frames 3" ends the game after three frames, "--until NAME" when an object of that name, or at that path, is there:
        // tests and benchmarks start it so.
        int frames = args is ["--frames", var count] ? int.Parse(count, CultureInfo.InvariantCulture) : -1;
        Func<bool>? until = args is ["--until", var name] ? () => Scenes.Find(name) != null : null;

        BuiltInAssets.WarmUp(); // while the window opens
        GameWindow opened;
        try
        {
            opened = new GameWindow("Cinderhold");
        }
        catch (InvalidOperationException error)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
        using var window = opened;
        EncryptUtility.MakeKey();
        Scenes.Load("PreloadScene");
        window.Run(frames, until);
        return 0;
    }
}
