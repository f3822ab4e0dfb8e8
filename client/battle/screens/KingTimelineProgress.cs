using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Hides parts of the picture in a king's battle one by one as the targets are completed. The component belongs to the timeline.
/// </summary>
public class KingTimelineProgress : Component
{
    /// <summary>
    /// The parts, which are hidden from the last to the first. The first part stays, since the story shows how the battle ends.
    /// </summary>
    public SceneObject[] parts = [];

    public void Show(int done, int total)
    {
        int left = Math.Max(1, (parts.Length * (total - done) + total - 1) / total);
        for (int i = 0; i < parts.Length; i++) parts[i].SetActive(i < left);
    }
}
