using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A track of <see cref="ButtonClip"/>s.</summary>
public class ButtonTrack : TimelineTrack;
