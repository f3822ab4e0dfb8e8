using System.Collections.Generic;

namespace Cinderhold;

/// <summary>The zombies for each model of the wall.</summary>
public static class WallContent
{
    public const string WallZombieInfo_PreSTR = "CityPrefab/Wall/Around/CityZombie_wall_{0}";

    /// <summary>The IDs of the templates, by the model of the wall.</summary>
    public static readonly Dictionary<string, string[]> WallZombieInfo = new()
    {
        ["0"] = ["1", "2", "3", "3", "3_2", "5", "5", "5_2", "6"],
        ["1"] = ["1", "2", "3", "3", "3_2", "5", "5", "5_2", "6"],
        ["2"] = ["1", "2", "3", "3_2", "5", "5_2"],
        ["3"] = ["1", "2", "3", "3_2", "5", "5_2"],
        ["4"] = ["1", "2", "3", "3_2", "5", "5_2"],
    };
}
