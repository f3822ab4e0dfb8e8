using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Holds <see cref="CameraClip"/>s.</summary>
public class CameraTrack : TimelineTrack;
