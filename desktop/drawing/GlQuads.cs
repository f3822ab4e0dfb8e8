using System;
using Cinderhold.Engine;
using static Cinderhold.Desktop.Gl;

namespace Cinderhold.Desktop;

/// <summary>The quads of the picture that is being drawn.</summary>
internal sealed unsafe class GlQuads
{
    private readonly uint _array, _corners, _triangles;
    private nint _room;
    private int _quads;

    public GlQuads()
    {
        glGenVertexArrays(1, out _array);
        glGenBuffers(1, out _corners);
        glGenBuffers(1, out _triangles);
        glBindVertexArray(_array);
        glBindBuffer(GL_ARRAY_BUFFER, _corners);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _triangles);
        glEnableVertexAttribArray(VertexPlace.Position);
        glEnableVertexAttribArray(VertexPlace.Uv);
        glEnableVertexAttribArray(VertexPlace.Color);
        glVertexAttribPointer(VertexPlace.Position, 3, GL_FLOAT, false, sizeof(QuadVertex), 0);
        glVertexAttribPointer(VertexPlace.Uv, 2, GL_FLOAT, false, sizeof(QuadVertex), 12);
        glVertexAttribPointer(VertexPlace.Color, 4, GL_UNSIGNED_BYTE, true, sizeof(QuadVertex), 20);
    }

    public void Send(ReadOnlySpan<QuadVertex> corners)
    {
        if (corners.Length == 0) return;
        glBindVertexArray(_array);
        glBindBuffer(GL_ARRAY_BUFFER, _corners);
        nint size = corners.Length * sizeof(QuadVertex);
        if (size > _room) _room = Math.Max(size, _room * 2);
        // A new buffer each time: the card may still read the old one.
        glBufferData(GL_ARRAY_BUFFER, _room, null, GL_STREAM_DRAW);
        fixed (QuadVertex* data = corners) glBufferSubData(GL_ARRAY_BUFFER, 0, size, data);
        if (corners.Length / 4 > _quads) MakeTriangles(Math.Max(corners.Length / 4, _quads * 2));
    }

    public void Draw(int first, int count)
    {
        glBindVertexArray(_array);
        glVertexAttrib4f(VertexPlace.Uv2, 0, 0, 0, 1);
        glDrawElements(GL_TRIANGLES, count * 6, GL_UNSIGNED_INT, first * 6 * sizeof(uint));
    }

    private void MakeTriangles(int quads)
    {
        _quads = quads;
        var triangles = new uint[quads * 6];
        for (uint i = 0, corner = 0; i < triangles.Length; i += 6, corner += 4)
            (triangles[i], triangles[i + 1], triangles[i + 2], triangles[i + 3], triangles[i + 4], triangles[i + 5]) =
                (corner, corner + 1, corner + 2, corner + 2, corner + 3, corner);
        fixed (uint* data = triangles) glBufferData(GL_ELEMENT_ARRAY_BUFFER, triangles.Length * sizeof(uint), data, GL_STATIC_DRAW);
    }
}
