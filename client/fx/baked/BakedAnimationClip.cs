using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>An animation that stores the vertices of each frame.</summary>
public class BakedAnimationClip : DataAsset
{
    public string clipName = "";
    public BakedFrameInfo[] frames = [];
    public float fps;
    public float speed = 1;
    public bool loop = true;

    public float length => frames.Length == 0 ? 0 : frames.Length / fps;
}

[Authored]
public class BakedFrameInfo
{
    public Vector3[] vertices = [];

    /// <summary>The mesh of this frame, made when the frame is first shown and shared by all players of the clip.</summary>
    [NotAuthored] public Mesh? mesh;
}
