namespace Ashgrove.Protocol.Structure;

/// <summary>The value of a message field, and whether it was set.</summary>
internal struct Field<T>
{
    public T Value;
    public bool IsSet;

    public void Set(T value) => (Value, IsSet) = (value, true);
}
