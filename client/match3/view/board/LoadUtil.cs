using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Plays animation clips on objects of the board. A clip that the object does not have is loaded and added to it.</summary>
public static class LoadUtil
{
    private const string Folder = "Match3/Animations/";

    /// <summary>
    /// Plays a clip and runs the callback after the clip's normal length, whatever the speed. If there is no such clip, the
    /// callback is not called.
    /// </summary>
    public static void PlayAnimation(Component behaviour, string clipName, Action? callback, float animSpeed)
    {
        if (Find(behaviour.SceneObject, clipName, out var player) is not { } clip) return;
        player[clipName]!.Speed = animSpeed;
        player.Play(clipName);
        behaviour.Delay(clip.Length, callback);
    }

    public static void PlayAnimation(SceneObject sceneObject, string clipName)
    {
        if (Find(sceneObject, clipName, out var player) != null) player.Play(clipName);
    }

    /// <summary>Loads a clip. The resource manager caches it.</summary>
    internal static AnimationClip? Load(string clipName) => ZResourceManager.Instance.CreateSync<AnimationClip>(Folder + clipName, false);

    private static AnimationClip? Find(SceneObject sceneObject, string clipName, out ClipPlayer player)
    {
        player = sceneObject.GetComponent<ClipPlayer>() ?? sceneObject.AddComponent<ClipPlayer>();
        player.PlayAutomatically = false;
        if (player.GetClip(clipName) is { } own) return own;
        var clip = Load(clipName);
        if (clip != null) player.Add(clip, clipName);
        return clip;
    }
}
