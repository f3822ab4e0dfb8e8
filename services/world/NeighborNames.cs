namespace Cinderhold.Services.Worlds;

/// <summary>Names for the towns without a real player. They are text keys, so that each player reads them in his own language.</summary>
internal static class NeighborNames
{
    /// <summary>Figures that the player knows from the story and the chat.</summary>
    private static readonly string[] _known = ["world_keeper_maren", "world_keeper_tobin", "world_keeper_isa"];

    private static readonly string[]
        _fronts =
        [
            "ash", "ember", "flint", "birch", "raven", "thorn", "coal", "mill", "stone", "fox", "elder", "tallow", "briar", "wick",
            "frost", "owl",
        ],
        _backs =
            ["ford", "wick", "stead", "gate", "moor", "fell", "holt", "mere", "dale", "barrow", "croft", "well", "ridge", "haven", "by"];

    /// <summary>The lengths of the two lists have no common factor, so that names do not repeat.</summary>
    public static string KeysOf(int number) => number < _known.Length
        ? _known[number]
        : $"town_front_{_fronts[number % _fronts.Length]} town_back_{_backs[number % _backs.Length]}";
}
