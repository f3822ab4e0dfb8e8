using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>How the monsters of each style of troop stand.</summary>
public class MapMonsterTroopInfo : DataAsset
{
    [Authored]
    public class Troop
    {
        public int style;
        public TroopElement[] elements = [];
    }

    [Authored]
    public class TroopElement
    {
        /// <summary>An index into <see cref="pathList"/>.</summary>
        public int pathId;

        public Vector3 pos;
        public Quaternion rot;
        public Vector3 scale;
        public byte dir;
    }

    public string[] pathList = [];
    public Troop[] troops = [];
}
