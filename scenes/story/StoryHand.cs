using System;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Reads and clicks through the story for a scene's steps and for tests. In a window the person at the mouse does that.</summary>
public static class StoryHand
{
    public static bool IsShown(string path) => SceneObject.Find(path) != null;

    public static void Click(string path) => SceneObject.Find(path)?.Send("OnClick");

    public static void Await(string path) => Until(() => IsShown(path), path);

    /// <summary>Clicks through the dialogues until an object is shown.</summary>
    public static void ReadUntil(string path) => Until(() => Reads(path), path);

    /// <summary>True once an object is shown; until then each call brings the next line of a dialogue.</summary>
    public static bool Reads(string path)
    {
        if (IsShown(path)) return true;
        Click("DialogBox(Clone)/touch");
        return false;
    }

    private static void Until(Func<bool> holds, string what)
    {
        if (Time.IsStepped) GameStage.Until(holds, what);
    }
}
