using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A movement whose every frame is a list of vertices.</summary>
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

    /// <summary>Made when it is first shown; all players of the clip share it.</summary>
    [NotAuthored] public Mesh? mesh;
}
