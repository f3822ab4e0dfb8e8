using System;
using System.Globalization;
using System.IO;
using Cinderhold.Engine;

namespace Cinderhold.Desktop;

internal static class Program
{
    private static int Main(string[] args)
    {
        // Tests and benchmarks use these options: "--frames 3" ends the game after three frames, "--until NAME" as soon as an
        // object with this name or path exists.
        int frames = args is ["--frames", var count] ? int.Parse(count, CultureInfo.InvariantCulture) : -1;
        Func<bool>? until = args is ["--until", var name] ? () => Scenes.Find(name) != null : null;

        if (!File.Exists(Path.Combine(Folders.Packaged, ClientConfig.LOCAL_VERSION_PATH)))
        {
            Console.Error.WriteLine($"The game's content is not in {Folders.Packaged}: start the game with ./play, which packs it.");
            return 1;
        }
        Log.IsPrinted = Terminal.Shows;
        bool isEditor = args is ["--editor", ..];
        BuiltInAssets.WarmUp(); // loads assets in the background while the window opens
        GameWindow opened;
        try
        {
            opened = isEditor ? EditorStart.OpenWindow() : new GameWindow("Cinderhold");
        }
        catch (InvalidOperationException error)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
        using var window = opened;
        EncryptUtility.MakeKey();
        if (isEditor) EditorStart.Launch(args is [_, var file, ..] ? file : null);
        else Scenes.Load("PreloadScene");
        window.Run(frames, until);
        return 0;
    }
}
