namespace Cinderhold;

/// <summary>Reads a match-3 table.</summary>
public interface ZTableInterface
{
    /// <summary>Replaces the rows of the table with the rows of a JSON text.</summary>
    void LoadTable(string content);
}
