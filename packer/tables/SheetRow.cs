namespace Cinderhold.Packer.Tables;

/// <summary>A line of a <see cref="SheetFile"/>.</summary>
public sealed class SheetRow(SheetFile sheet, int line, string[] cells)
{
    /// <summary>The cell in a column; "" if the row or the table lacks it.</summary>
    public string this[string column] => sheet.IndexOf(column) is var index && index >= 0 && index < cells.Length ? cells[index].Trim() : "";

    /// <summary>The position as file:line, which editors can open.</summary>
    public string Place => sheet.Place(line);
}
