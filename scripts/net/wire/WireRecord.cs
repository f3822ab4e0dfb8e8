/// <summary>Data that travels between the scripts and the game service: a message, an answer, or a part of one.</summary>
public abstract class WireRecord
{
    /// <summary>Names each field once, by rising numbers. The same method writes and reads the record.</summary>
    public virtual void Declare(Fields fields)
    {
    }
}
