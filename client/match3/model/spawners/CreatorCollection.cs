using System;
using ZGame;

namespace Cinderhold;

/// <summary>Changes some new pieces into birds and penguins until the number that the level needs was made.</summary>
public sealed class CreatorCollection(ZEraseMapData.CollectionTarget target) : CreatorItem
{
    private readonly ZElementName[] _elements = Array.ConvertAll(target.elements, text => GameUtils.ParseEnum<ZElementName>(text));
    private readonly int _min = target.min;
    private readonly int _total = target.birdCollectNum + target.penguinCollectNum;
    private readonly bool _isEnable = target.isTarget;
    private int _droped;

    /// <summary>The minimum number on the board at the same time.</summary>
    public int min => _min;
    public int total => _total;
    public int droped => _droped;
    public bool isEnable => _isEnable;
    public bool needDrop => _isEnable && _droped < _total;

    public override ZElementName RollName(ZEraseMapBase map) => ZEraseRandom.RandomElement(_elements);

    public void AddDrops(int count) => _droped += count;
}
