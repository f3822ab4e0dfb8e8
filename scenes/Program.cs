/*
 * Runs one scene by its name on the command line, or lists all scenes when there are no arguments.
 * Without --picture, Show opens the scene in a window, where a key starts the steps one by one.
 * With it, SavePictures lets SceneRunner build the scene and run all steps, and saves the window
 * after each. An unknown name ends with exit code 1.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using Cinderhold.Desktop;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

internal static class Program
{
    private static int Main(string[] args)
    {
        if (args.Length == 0)
        {
            foreach (var known in SceneRunner.All) Console.WriteLine($"{known.Name,-16} {known.About}");
            return 0;
        }
        if (SceneRunner.Find(args[0]) is not { } scene)
        {
            Console.Error.WriteLine($"No scene is named '{args[0]}'. ./scene lists them.");
            return 1;
        }
        string? picture = Option(args, "--picture");
        // "540x960" becomes 540 and 960. Without the option, pictures get a fixed size, so they do
        // not depend on the screen.
        var size = (Option(args, "--size") ?? (picture == null ? "0x0" : "1080x1920")).Split('x')
            .Select(n => int.Parse(n, CultureInfo.InvariantCulture)).ToArray();

        using var window = new GameWindow($"Cinderhold: {scene.Name}", size[0], size[1], silent: picture != null);
        // Set before the scene is built, so that Build can already change the size of the real
        // window.
        scene.Resize = window.Resize;
        if (picture == null) Show(scene, window);
        else SavePictures(scene, window, picture);
        return 0;
    }

    /// <summary>F5 or the space bar runs the next step. All other input works as in the game.</summary>
    private static void Show(VisualScene scene, GameWindow window)
    {
        scene.Build();
        IEnumerator<SceneStep> steps = scene.Steps.GetEnumerator();
        Console.WriteLine($"{scene.About}\nF5 does the next step.");
        GameLoop.InputRead += () =>
        {
            if (!Input.WasPressed(Key.F5)) return;
            if (!steps.MoveNext())
            {
                Console.WriteLine("That was the last step; once more from the first.");
                // Only the steps start again, not the scene: they act on what earlier steps have
                // left. A new enumerator stands before its first step, hence the second MoveNext.
                steps = scene.Steps.GetEnumerator();
                steps.MoveNext();
            }
            Console.WriteLine(steps.Current.Name);
            steps.Current.Do();
        };
        window.Run();
    }

    /// <summary>Saves a picture after each step: "board.png" for a single one, otherwise "board-1-swap.png" and so on.</summary>
    private static void SavePictures(VisualScene scene, GameWindow window, string file)
    {
        // Counting only creates the steps and runs none of their actions.
        int count = scene.Steps.Count(), number = 0;
        string folder = Path.GetDirectoryName(Path.GetFullPath(file))!;
        Directory.CreateDirectory(folder);
        SceneRunner.Run(scene, window.Step, step =>
        {
            number++;
            // With several steps, "near.png" becomes "near-2-in-a-corner.png" for the second step,
            // "in a corner".
            string name = count == 1 ? Path.GetFileName(file)
                : $"{Path.GetFileNameWithoutExtension(file)}-{number}-{step.Name.Replace(' ', '-')}{Path.GetExtension(file)}";
            window.SavePicture(Path.Combine(folder, name));
            Console.WriteLine(Path.Combine(folder, name));
        });
    }

    /// <summary>
    /// Returns the argument after the name, or null if the name is missing or comes last. A final
    /// --picture without a file therefore opens a window.
    /// </summary>
    private static string? Option(string[] args, string name)
    {
        int at = Array.IndexOf(args, name);
        return at >= 0 && at + 1 < args.Length ? args[at + 1] : null;
    }
}
