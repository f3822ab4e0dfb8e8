using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The formations of monsters for each style of troop.</summary>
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
        /// <summary>The index in <see cref="pathList"/>.</summary>
        public int pathId;

        public Vector3 pos;
        public Quaternion rot;
        public Vector3 scale;
        public byte dir;
    }

    public string[] pathList = [];
    public Troop[] troops = [];
}
