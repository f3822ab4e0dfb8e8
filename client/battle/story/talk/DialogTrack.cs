using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Holds <see cref="DialogClip"/>s.</summary>
public class DialogTrack : TimelineTrack;
