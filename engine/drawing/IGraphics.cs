using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// The graphics card, as the engine uses it. Textures, meshes and shaders are sent when they are first drawn with and
/// whenever they changed. Rows run upwards everywhere, in render textures and in the window.
/// </summary>
public interface IGraphics
{
    bool SupportsInstancing { get; }
    bool Supports(TextureFormat renderTextureFormat);

    /// <summary>Makes a shader with these switches ready to draw, which takes a moment.</summary>
    void Prepare(Shader shader, IReadOnlyCollection<string> keywords);
    void Create(RenderTexture texture);
    void Discard(RenderTexture texture);

    /// <summary>What follows is drawn into a part of this texture, or of the window.</summary>
    void SetTarget(RenderTexture? target, RectInt viewport);

    /// <summary>Within the viewport: color (unless null), depth and stencil.</summary>
    void Clear(Color? color, bool depth);

    /// <summary>Hands over the quads that the next calls draw, four corners each, clockwise.</summary>
    void SendQuads(ReadOnlySpan<QuadVertex> corners);

    void Draw(in DrawCall call);

    /// <summary>Reads pixels of four bytes back.</summary>
    void Read(RenderTexture? source, RectInt area, Span<byte> pixels);
}
