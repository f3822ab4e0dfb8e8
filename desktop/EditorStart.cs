using System;
using System.IO;
using Cinderhold.Engine;
using ZMatch3Editor;

namespace Cinderhold.Desktop;

/// <summary>What "--editor" starts in place of the game.</summary>
internal static class EditorStart
{
    public static GameWindow OpenWindow()
    {
        // The editor has settings of its own, and does not take the folder of a player who starts the game meanwhile.
        Folders.Persistent = Folders.Home + "-editor";
        var window = new GameWindow("Cinderhold: level editor", ZEditorEraseUI.DesignWidth, ZEditorEraseUI.DesignHeight);
        window.KeepOnDisplay();
        window.OnCloseButton = static () =>
        {
            if (Scenes.FindFirst<ZEditorEraseUI>() is { IsReady: true } editor) editor.Quit();
            else GameLoop.Quit();
        };
        return window;
    }

    /// <param name="file">A path, or the name of a level of the game.</param>
    public static void Launch(string? file)
    {
        string levels = Environment.GetEnvironmentVariable("CINDERHOLD_LEVELS") is { Length: > 0 } named
            ? Path.GetFullPath(named)
            : Path.Combine(BareContent.Find().Folder, "levels");
        if (file != null && !File.Exists(file)) file = Path.Combine(levels, Path.ChangeExtension(file, "json"));
        Match3EditorManager.Launch(levels, file);
    }
}
