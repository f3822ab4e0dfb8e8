using System;
using System.Numerics;
using Cinderhold.Engine;
using static Cinderhold.Desktop.Gl;

namespace Cinderhold.Desktop;

/// <summary>The data that differs between the instances of a mesh: their matrices, and the arrays in the call's property block.</summary>
internal sealed unsafe class GlInstances
{
    private readonly uint[] _buffers = new uint[16];

    /// <summary>Adds the instance data to the bound mesh, draws the mesh, and removes the data.</summary>
    public void Draw(in DrawCall call, GlProgram program, int corners)
    {
        var places = call.Instances.Span;
        foreach (var (place, property, size) in program.InstanceData)
        {
            if (size == 16)
            {
                fixed (Matrix4x4* data = places) Send(place, data, places.Length, 16);
                continue;
            }
            switch (call.Find(property).Reference)
            {
                case float[] numbers when numbers.Length >= places.Length:
                    fixed (float* data = numbers) Send(place, data, places.Length, 1);
                    break;
                case Vector4[] vectors when vectors.Length >= places.Length:
                    fixed (Vector4* data = vectors) Send(place, data, places.Length, 4);
                    break;
            }
        }
        glDrawElementsInstanced(GL_TRIANGLES, corners, GL_UNSIGNED_INT, 0, places.Length);
        foreach (var (place, _, size) in program.InstanceData)
            for (uint i = 0; i < (size == 16 ? 4 : 1); i++) glDisableVertexAttribArray(place + i);
    }

    private void Send(uint place, void* data, int count, int size)
    {
        ref uint buffer = ref _buffers[place];
        if (buffer == 0) glGenBuffers(1, out buffer);
        glBindBuffer(GL_ARRAY_BUFFER, buffer);
        glBufferData(GL_ARRAY_BUFFER, count * size * sizeof(float), data, GL_STREAM_DRAW);
        // A matrix occupies four consecutive attributes.
        int lanes = Math.Min(size, 4), rows = size / lanes;
        for (uint i = 0; i < rows; i++)
        {
            glEnableVertexAttribArray(place + i);
            glVertexAttribPointer(place + i, lanes, GL_FLOAT, false, size * sizeof(float), (nint)(i * 4 * sizeof(float)));
            glVertexAttribDivisor(place + i, 1);
        }
    }
}
