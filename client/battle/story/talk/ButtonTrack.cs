using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Holds <see cref="ButtonClip"/>s.</summary>
public class ButtonTrack : TimelineTrack;
