using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sits on the timeline of a king's battle: parts of its picture go one by one as the goals fill.</summary>
public class KingTimelineProgress : Component
{
    /// <summary>The last goes first. The first is left to the story, which knows how the battle ends.</summary>
    public SceneObject[] parts = [];

    public void Show(int done, int total)
    {
        int left = Math.Max(1, (parts.Length * (total - done) + total - 1) / total);
        for (int i = 0; i < parts.Length; i++) parts[i].SetActive(i < left);
    }
}
