namespace Cinderhold.Packer.Tables;

/// <summary>A line of a <see cref="SheetFile"/>.</summary>
public sealed class SheetRow(SheetFile sheet, int line, string[] cells)
{
    /// <summary>The cell in that column; the empty text where there is none.</summary>
    public string this[string column] => sheet.IndexOf(column) is var index && index >= 0 && index < cells.Length ? cells[index].Trim() : "";

    /// <summary>Where the line stands, as editors understand it: file:line.</summary>
    public string Place => sheet.Place(line);
}
