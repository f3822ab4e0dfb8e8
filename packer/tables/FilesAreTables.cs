using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Packer.Tables;

/// <summary>Reports faults in the format of the text files, such as columns without a name or lines with too many cells.</summary>
public sealed class FilesAreTables : IGameDataCheck
{
    public IEnumerable<string> Run(GameData data) => data.Tables.Values.Concat(data.Texts).SelectMany(sheet => sheet.Faults);
}
