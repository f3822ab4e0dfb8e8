using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Holds <see cref="CycleClip"/>s.</summary>
public class CycleTrack : TimelineTrack;
