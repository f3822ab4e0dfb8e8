using System;
using ZGame;

namespace Cinderhold;

/// <summary>Turns some new pieces into birds and penguins until the level has had enough of them.</summary>
public sealed class CreatorCollection(ZEraseMapData.CollectionTarget target) : CreatorItem
{
    private readonly ZElementName[] _elements = Array.ConvertAll(target.elements, text => GameUtils.ParseEnum<ZElementName>(text));

    /// <summary>How many the board should hold at a time.</summary>
    public int min { get; } = target.min;
    public int total { get; } = target.birdCollectNum + target.penguinCollectNum;
    public int droped { get; private set; }
    public bool isEnable { get; } = target.isTarget;
    public bool needDrop => isEnable && droped < total;

    public override ZElementName RollName(ZEraseMapBase map) => ZEraseRandom.RandomElement(_elements);

    public void AddDrops(int count) => droped += count;
}
