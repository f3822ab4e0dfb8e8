namespace Cinderhold.Engine;

/// <summary>A quad that covers the whole target when it is drawn without a camera.</summary>
internal static class FullScreen
{
    public static Mesh Quad { get; } = new()
    {
        Name = "full screen",
        Vertices = [new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)],
        Uv = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
        Triangles = [0, 1, 2, 2, 3, 0],
    };
}
