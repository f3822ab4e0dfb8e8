using System;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Clicks through the story, for the steps of a scene and for tests. In a window the player does that.</summary>
public static class StoryHand
{
    public static bool IsShown(string path) => SceneObject.Find(path) != null;

    public static void Click(string path) => SceneObject.Find(path)?.Send("OnClick");

    public static void Await(string path) => Until(() => IsShown(path), path);

    /// <summary>Clicks through the dialogues until an object is shown.</summary>
    public static void ReadUntil(string path) => Until(() => Reads(path), path);

    /// <summary>Returns whether an object is shown. If not, the next line of the dialogue is shown.</summary>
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
