using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A track of <see cref="CameraClip"/>s.</summary>
public class CameraTrack : TimelineTrack;
