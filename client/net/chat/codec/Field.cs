namespace Ashgrove.Protocol.Structure;

/// <summary>A value of a message, and whether it was ever given.</summary>
internal struct Field<T>
{
    public T Value;
    public bool IsSet;

    public void Set(T value) => (Value, IsSet) = (value, true);
}
