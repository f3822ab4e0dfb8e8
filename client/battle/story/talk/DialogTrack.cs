using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A track of <see cref="DialogClip"/>s.</summary>
public class DialogTrack : TimelineTrack;
