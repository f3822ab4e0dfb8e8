using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The data that the scripts need to show a speech bubble of a timeline.</summary>
public class TimelineDialogContext
{
    /// <summary>The text, or the key of a text.</summary>
    public string dialogContent = "";

    /// <summary>The object above which the bubble is shown; null if the clip refers to no existing object.</summary>
    public Transform? followParent;
    public Vector3 offsetPos;

    internal static TimelineDialogContext Of(SceneObject? anchor, string content, Vector3 offset) =>
        new() { followParent = anchor == null ? null : anchor.Transform, dialogContent = content, offsetPos = offset };
}
