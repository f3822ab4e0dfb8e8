using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Plays clips on objects of the board, whether they bring the clip along or not.</summary>
public static class LoadUtil
{
    private const string Folder = "Match3/Animations/";

    /// <summary>Calls back after the clip's own length, whatever its speed; never when there is no such clip.</summary>
    public static void PlayAnimation(Component behaviour, string clipName, Action? callback, float animSpeed)
    {
        if (Play(behaviour.SceneObject, clipName) is { } clip) behaviour.Delay(clip.Length, callback);
    }

    public static void PlayAnimation(SceneObject sceneObject, string clipName) => Play(sceneObject, clipName);

    private static AnimationClip? Play(SceneObject sceneObject, string clipName)
    {
        var player = sceneObject.GetComponent<ClipPlayer>() ?? sceneObject.AddComponent<ClipPlayer>();
        if (player.GetClip(clipName) is not { } clip)
        {
            clip = ZResourceManager.Instance.CreateSync<AnimationClip>(Folder + clipName, false);
            if (clip == null) return null;
            player.Add(clip);
        }
        player.Play(clipName);
        return clip;
    }
}
