using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A track of <see cref="TimelineChoiceButtonClip"/>s.</summary>
public class TimelineChoiceButtonTrack : TimelineTrack;
