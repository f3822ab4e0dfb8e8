using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Packer.Tables;

/// <summary>Every line has a place for each of its cells.</summary>
public sealed class FilesAreTables : IGameDataCheck
{
    public IEnumerable<string> Run(GameData data) => data.Tables.Values.Concat(data.Texts).SelectMany(sheet => sheet.Faults);
}
