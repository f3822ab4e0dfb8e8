namespace Cinderhold;

/// <summary>A mutable bool that scripts can pass on and read later.</summary>
public sealed class BoolRef(bool v)
{
    public bool val = v;

    public BoolRef() : this(false) { }
}
