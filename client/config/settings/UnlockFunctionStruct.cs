namespace Cinderhold;

/// <summary>The city level that each land level requires. Land levels count from 1.</summary>
public readonly struct UnlockFunctionStruct(int[]? cityLevels)
{
    public readonly int[]? cityLevels = cityLevels;

    public int GetNeedCityLevel(int landLevel) => TryGetNeedCityLevel(landLevel, out int needCityLevel) ? needCityLevel : 0;

    public bool TryGetNeedCityLevel(int landLevel, out int needCityLevel)
    {
        bool known = cityLevels != null && landLevel >= 1 && landLevel <= cityLevels.Length;
        needCityLevel = known ? cityLevels![landLevel - 1] : 0;
        return known;
    }
}
