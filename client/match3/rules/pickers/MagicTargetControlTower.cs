using System.Collections.Generic;

namespace Cinderhold;

/// <summary>The colors that are reserved by color erasers, so that two erasers do not choose the same one.</summary>
public sealed class MagicTargetControlTower
{
    private readonly HashSet<int> _magicTargetDic = [];

    public void Add(int color) => _magicTargetDic.Add(color);

    public void Remove(int color) => _magicTargetDic.Remove(color);

    public bool Get(int color) => _magicTargetDic.Contains(color);

    public void Clear() => _magicTargetDic.Clear();
}
