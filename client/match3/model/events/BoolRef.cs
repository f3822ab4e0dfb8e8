namespace Cinderhold;

/// <summary>A yes or no that scripts can hand over and read again.</summary>
public sealed class BoolRef(bool v)
{
    public bool val = v;

    public BoolRef() : this(false) { }
}
