using System.Collections.Generic;

namespace Cinderhold.Packer.Tables;

/// <summary>A check of the tables and texts. It returns the faults with their positions.</summary>
public interface IGameDataCheck
{
    IEnumerable<string> Run(GameData data);
}
