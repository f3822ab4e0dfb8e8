/// <summary>The base of all data that the scripts and the game service exchange: a message, an answer, or a part of one.</summary>
public abstract class WireRecord
{
    /// <summary>Declares each field once, in the order of its number. The same method is used to write and to read the record.</summary>
    public virtual void Declare(Fields fields)
    {
    }
}
