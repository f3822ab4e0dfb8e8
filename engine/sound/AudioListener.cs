namespace Cinderhold.Engine;

/// <summary>The position from which sounds in the world are heard.</summary>
public sealed class AudioListener : Component
{
    internal static AudioListener? Current { get; private set; }

    private protected override void OnActivating() => Current = this;

    private protected override void OnDeactivating()
    {
        if (ReferenceEquals(Current, this)) Current = null;
    }
}
