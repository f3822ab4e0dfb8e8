namespace Cinderhold;

/// <summary>A reader of one match-3 table.</summary>
public interface ZTableInterface
{
    /// <summary>Replaces the table's rows by those of the JSON text.</summary>
    void LoadTable(string content);
}
