namespace Cinderhold.Engine;

/// <summary>Changes the volume of its audio source.</summary>
public sealed class TweenVolume : WidgetTween<TweenVolume, float>
{
    private AudioSource? _source;

    public TweenVolume() => from = to = 1;

    public override float value
    {
        get => Target?.Volume ?? 0;
        set
        {
            if (Target is { } source) source.Volume = value;
        }
    }

    private AudioSource? Target => _source != null ? _source : _source = GetComponent<AudioSource>();
}
