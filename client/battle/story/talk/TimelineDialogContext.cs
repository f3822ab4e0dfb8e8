using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What the scripts need to show a speech bubble of a timeline.</summary>
public class TimelineDialogContext
{
    /// <summary>The words, or the key of a text.</summary>
    public string dialogContent = "";

    /// <summary>What the bubble follows; null when the clip names nothing that is there.</summary>
    public Transform? followParent;
    public Vector3 offsetPos;

    internal static TimelineDialogContext Of(SceneObject? anchor, string content, Vector3 offset) =>
        new() { followParent = anchor == null ? null : anchor.Transform, dialogContent = content, offsetPos = offset };
}
