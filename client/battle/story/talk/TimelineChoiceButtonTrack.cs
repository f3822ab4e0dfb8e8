using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Holds <see cref="TimelineChoiceButtonClip"/>s.</summary>
public class TimelineChoiceButtonTrack : TimelineTrack;
