namespace Cinderhold.Engine;

/// <summary>The ears: sources with a place in space are heard from here.</summary>
public sealed class AudioListener : Component
{
    internal static AudioListener? Current { get; private set; }

    private protected override void OnActivating() => Current = this;

    private protected override void OnDeactivating()
    {
        if (ReferenceEquals(Current, this)) Current = null;
    }
}
