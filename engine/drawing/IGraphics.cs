using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// The graphics device. Textures, meshes and shaders are uploaded when they are first used and after each change. The first row of
/// pixels is always the lowest one.
/// </summary>
public interface IGraphics
{
    bool SupportsInstancing { get; }
    bool Supports(TextureFormat renderTextureFormat);

    /// <summary>Compiles a shader with these keywords, which takes a moment.</summary>
    void Prepare(Shader shader, IReadOnlyCollection<string> keywords);
    void Create(RenderTexture texture);
    void Discard(RenderTexture texture);

    /// <summary>Sets the texture that is drawn into, or the window, and the part of it.</summary>
    void SetTarget(RenderTexture? target, RectInt viewport);

    /// <summary>Clears the depth, the stencil and, unless it is null, the color of the viewport.</summary>
    void Clear(Color? color, bool depth);

    /// <summary>Uploads the quads that the next calls draw, four corners each, clockwise.</summary>
    void SendQuads(ReadOnlySpan<QuadVertex> corners);

    void Draw(in DrawCall call);

    /// <summary>Reads back pixels of four bytes each.</summary>
    void Read(RenderTexture? source, RectInt area, Span<byte> pixels);
}
