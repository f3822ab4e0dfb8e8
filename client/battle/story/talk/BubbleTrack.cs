using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A track of <see cref="BubbleClip"/>s.</summary>
public class BubbleTrack : TimelineTrack;
