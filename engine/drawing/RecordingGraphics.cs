using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A graphics device that draws nothing and records its calls. Used by tests, and by programs without a window.</summary>
public sealed class RecordingGraphics : IGraphics
{
    /// <summary>The draw calls since the last <see cref="Forget"/>, while recording is on.</summary>
    public List<DrawCall> Calls { get; } = [];
    public List<(RenderTexture? Target, RectInt Viewport)> Targets { get; } = [];
    public QuadVertex[] Quads { get; private set; } = [];
    public bool IsRecording { get; set; }

    public bool SupportsInstancing => true;
    public bool Supports(TextureFormat renderTextureFormat) => true;

    public void Forget()
    {
        Calls.Clear();
        Targets.Clear();
    }

    public void Prepare(Shader shader, IReadOnlyCollection<string> keywords) { }
    public void Create(RenderTexture texture) => texture.OnDevice ??= new Nothing();
    public void Discard(RenderTexture texture) { }

    public void SetTarget(RenderTexture? target, RectInt viewport)
    {
        if (IsRecording) Targets.Add((target, viewport));
    }

    public void Clear(Color? color, bool depth) { }

    public void SendQuads(ReadOnlySpan<QuadVertex> corners)
    {
        if (IsRecording) Quads = corners.ToArray();
    }

    public void Draw(in DrawCall call)
    {
        if (IsRecording) Calls.Add(call);
    }

    public void Read(RenderTexture? source, RectInt area, Span<byte> pixels) => pixels.Clear();

    private sealed class Nothing : IDisposable
    {
        public void Dispose() { }
    }
}
