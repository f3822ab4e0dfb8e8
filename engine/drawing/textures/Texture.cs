using System;

namespace Cinderhold.Engine;

/// <summary>How a texture is read between and beyond its pixels.</summary>
public enum TextureFilter { Point, Bilinear, Trilinear }
public enum TextureWrap { Repeat, Clamp, Mirror }

/// <summary>A picture that shaders read. Its first row is the lowest one, as v runs upwards.</summary>
public abstract class Texture : EngineObject
{
    private TextureFilter _filter = TextureFilter.Bilinear;
    private TextureWrap _wrap = TextureWrap.Clamp;

    public int Width { get; protected set; }
    public int Height { get; protected set; }

    public TextureFilter Filter { get => _filter; set { _filter = value; SamplingVersion++; } }
    public TextureWrap Wrap { get => _wrap; set { _wrap = value; SamplingVersion++; } }

    /// <summary>Sharpness at a slant, 1 to 16.</summary>
    public int Anisotropy { get; set; } = 1;

    /// <summary>Grows when filter or wrap changed: a device applies them when it next draws with the texture.</summary>
    public int SamplingVersion { get; private set; }

    /// <summary>What the device keeps for it; given back when the texture is destroyed.</summary>
    public IDisposable? OnDevice { get; set; }

    private protected override void OnDestroying() => FreeOnDevice();

    private protected void FreeOnDevice()
    {
        OnDevice?.Dispose();
        OnDevice = null;
    }
}
