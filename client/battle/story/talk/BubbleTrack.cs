using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Holds <see cref="BubbleClip"/>s.</summary>
public class BubbleTrack : TimelineTrack;
