using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A track of <see cref="CycleClip"/>s.</summary>
public class CycleTrack : TimelineTrack;
