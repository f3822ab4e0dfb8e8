using System;
using Cinderhold.Engine;
using static Cinderhold.Desktop.Gl;

namespace Cinderhold.Desktop;

/// <summary>The quads of the current frame.</summary>
internal sealed unsafe class GlQuads
{
    // A software driver processes 1,024 vertices at a time. It can use them directly if a call is small enough and gives the range
    // of its vertices; for larger calls it looks up each vertex separately. Graphics cards are equally fast with both.
    private const int QuadsInACall = 170;

    private readonly uint _array, _corners;
    private nint _room;

    public GlQuads()
    {
        glGenVertexArrays(1, out _array);
        glGenBuffers(1, out _corners);
        glGenBuffers(1, out uint triangles);
        glBindVertexArray(_array);
        glBindBuffer(GL_ARRAY_BUFFER, _corners);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, triangles);
        SendTriangles();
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
        // Each frame gets a new buffer, since the graphics card may still read the old one.
        glBufferData(GL_ARRAY_BUFFER, _room, null, GL_STREAM_DRAW);
        fixed (QuadVertex* data = corners) glBufferSubData(GL_ARRAY_BUFFER, 0, size, data);
    }

    public void Draw(int first, int count)
    {
        glBindVertexArray(_array);
        glVertexAttrib4f(VertexPlace.Uv2, 0, 0, 0, 1);
        for (int done = 0; done < count; done += QuadsInACall)
        {
            int quads = Math.Min(QuadsInACall, count - done);
            glDrawRangeElementsBaseVertex(GL_TRIANGLES, 0, quads * 4 - 1, quads * 6, GL_UNSIGNED_SHORT, 0, (first + done) * 4);
        }
    }

    private static void SendTriangles()
    {
        ReadOnlySpan<ushort> ofOneQuad = [0, 1, 2, 2, 3, 0];
        ushort* corners = stackalloc ushort[QuadsInACall * 6];
        for (int i = 0; i < QuadsInACall * 6; i++) corners[i] = (ushort)(i / 6 * 4 + ofOneQuad[i % 6]);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, QuadsInACall * 6 * sizeof(ushort), corners, GL_STATIC_DRAW);
    }
}
