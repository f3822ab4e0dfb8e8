using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Packer.Tables;

/// <summary>Checks that the ids of a table's rows, the names of settings and the keys of texts are present and unique.</summary>
public sealed class IdsAreUnique : IGameDataCheck
{
    public IEnumerable<string> Run(GameData data)
    {
        foreach (var table in data.Tables.Values)
            foreach (string fault in Check(table.Rows, table.Name == "Setting_XQB" ? "name" : "id")) yield return fault;
        foreach (string fault in Check(data.Texts.SelectMany(sheet => sheet.Rows), "key")) yield return fault;
    }

    private static IEnumerable<string> Check(IEnumerable<SheetRow> rows, string column)
    {
        var places = new Dictionary<string, string>();
        foreach (var row in rows)
        {
            string id = row[column];
            if (id == "") yield return $"{row.Place}: the row has no {column}";
            else if (!places.TryAdd(id, row.Place)) yield return $"{row.Place}: {column} '{id}' is taken by {places[id]}";
        }
    }
}
