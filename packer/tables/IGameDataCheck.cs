using System.Collections.Generic;

namespace Cinderhold.Packer.Tables;

/// <summary>A rule about the tables and texts. It returns what breaks it, each with its place.</summary>
public interface IGameDataCheck
{
    IEnumerable<string> Run(GameData data);
}
