namespace Cinderhold.Services.Worlds;

/// <summary>The names of the towns that no real player keeps.</summary>
internal static class NeighborNames
{
    /// <summary>The player knows these from the story and the chat.</summary>
    private static readonly string[] _known = ["Maren", "Tobin", "Isa"];

    private static readonly string[]
        _fronts = ["Ash", "Ember", "Flint", "Birch", "Raven", "Thorn", "Coal", "Mill", "Stone", "Fox", "Elder", "Tallow", "Briar", "Wick"],
        _backs =
            ["ford", "wick", "stead", "gate", "moor", "fell", "holt", "mere", "dale", "barrow", "croft", "well", "ridge", "haven", "by"],
        _chineseFronts = ["白桦", "青石", "炉火", "松风", "铁钟", "红叶", "寒泉"],
        _chineseBacks = ["镇", "堡", "村", "寨", "关", "岭"];

    /// <summary>The lengths of each pair of lists have no common factor, so that names do not repeat.</summary>
    public static string Of(int number) =>
        number < _known.Length ? _known[number]
        : number % 5 == 4 ? _chineseFronts[number % _chineseFronts.Length] + _chineseBacks[number % _chineseBacks.Length]
        : _fronts[number % _fronts.Length] + _backs[number % _backs.Length];
}
