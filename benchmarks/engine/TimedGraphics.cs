/*
 * Forwards all calls to another graphics device and adds up the processor time that this thread
 * spends in the drawing calls. SetTarget, Clear, SendQuads and Draw read ThreadTime before and
 * after the call and add the difference to Seconds; the other members forward without being timed.
 * Seconds accumulates across frames, so the caller sets it to zero before the stretch that it
 * wants to measure.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold.Benchmarks;

/// <summary>Measures the processor time that the wrapped graphics device uses.</summary>
public sealed class TimedGraphics(IGraphics device) : IGraphics
{
    public double Seconds { get; set; }

    public bool SupportsInstancing => device.SupportsInstancing;
    public bool Supports(TextureFormat renderTextureFormat) => device.Supports(renderTextureFormat);
    public void Prepare(Shader shader, IReadOnlyCollection<string> keywords) => device.Prepare(shader, keywords);
    public void Create(RenderTexture texture) => device.Create(texture);
    public void Discard(RenderTexture texture) => device.Discard(texture);
    /// <summary>
    /// Not timed, so reading pixels back does not show up in Seconds.
    /// </summary>
    public void Read(RenderTexture? source, RectInt area, Span<byte> pixels) => device.Read(source, area, pixels);

    public void SetTarget(RenderTexture? target, RectInt viewport)
    {
        double start = ThreadTime.Now;
        device.SetTarget(target, viewport);
        Seconds += ThreadTime.Now - start;
    }

    public void Clear(Color? color, bool depth)
    {
        double start = ThreadTime.Now;
        device.Clear(color, depth);
        Seconds += ThreadTime.Now - start;
    }

    public void SendQuads(ReadOnlySpan<QuadVertex> corners)
    {
        double start = ThreadTime.Now;
        device.SendQuads(corners);
        Seconds += ThreadTime.Now - start;
    }

    public void Draw(in DrawCall call)
    {
        double start = ThreadTime.Now;
        device.Draw(call);
        Seconds += ThreadTime.Now - start;
    }
}
