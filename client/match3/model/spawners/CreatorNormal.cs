using System;
using ZGame;

namespace Cinderhold;

/// <summary>A spawner of the level. It chooses elements by weight, and some elements have limits.</summary>
public sealed class CreatorNormal : CreatorItem
{
    private const int WEIGHT_SCALE_BASE = 10000;

    // The elements in the order of the level file.
    private readonly ZElementName[] _elements;
    private readonly int[] _weights;
    private readonly int[] _produced;
    private readonly int[] _most;
    private readonly int[] _mostOnBoard;

    /// <summary>The adjusted weights of a choice. The array is reused, since every new piece needs one.</summary>
    private readonly int[] _correctWeights;

    /// <summary>The probabilities in percent of frost with one to three layers.</summary>
    private readonly int[] _jellyProbability = new int[3];
    private readonly bool _hasJelly;
    private readonly CreatorType _creatorType;

    public CreatorNormal(ZEraseMapData.CreatorData data)
    {
        int count = data.elements.Count;
        _elements = new ZElementName[count];
        _weights = new int[count];
        _produced = new int[count];
        _most = new int[count];
        _mostOnBoard = new int[count];
        _correctWeights = new int[count];
        _creatorType = (CreatorType)data.creatorType;

        for (int i = 0; i < count; i++)
        {
            var row = data.elements[i];
            var name = GameUtils.ParseEnum<ZElementName>(row.k);
            if (Array.IndexOf(_elements, name, 0, i) >= 0)
                throw new FormatException($"a spawner lists '{row.k}' twice");

            _elements[i] = name;
            _most[i] = row.Num;
            _mostOnBoard[i] = row.Limit;
            if (IsJelly(name))
            {
                _jellyProbability[name - ZElementName.JELLY_L1] = row.v;
                _hasJelly = true;
            }
            else
            {
                _weights[i] = row.v * WEIGHT_SCALE_BASE;
            }
        }
    }

    public ZElementName[] elements => _elements;
    public override bool hasJelly => _hasJelly;
    public override CreatorType creatorType => _creatorType;

    public override ZElementName RollName(ZEraseMapBase map)
    {
        for (int i = 0; i < _elements.Length; i++) _correctWeights[i] = MayMake(i, map) ? _weights[i] : 0;
        var name = ZEraseRandom.RandomElementByWeight(_elements, _correctWeights);
        // When all elements have reached their limits, the choice returns the last element. This may be frost, which is not a
        // piece.
        if (IsJelly(name)) name = Array.FindLast(_elements, element => !IsJelly(element));
        _produced[Array.IndexOf(_elements, name)]++;
        return name;
    }

    private static bool IsJelly(ZElementName name) => name is >= ZElementName.JELLY_L1 and <= ZElementName.JELLY_L3;

    private bool MayMake(int row, ZEraseMapBase map)
    {
        if (_most[row] < 1) return true;
        if (_produced[row] >= _most[row]) return false;
        return _mostOnBoard[row] < 1 || CountOnBoard(map, _elements[row]) < _mostOnBoard[row];
    }

    private static int CountOnBoard(ZEraseMapBase map, ZElementName name)
    {
        int count = 0;
        for (int x = 0; x < map.width; x++)
            for (int y = 0; y < map.height; y++)
                if (map.GetCell(x, y)?.Object?.name == name)
                    count++;
        return count;
    }

    public override ZElementName RollJelly()
    {
        for (int i = 0; i < _jellyProbability.Length; i++)
            if (_jellyProbability[i] > 0 && _jellyProbability[i] >= ZEraseRandom.Range(0, 100))
                return ZElementName.JELLY_L1 + (uint)i;
        return ZElementName.NULL;
    }

    public override void ClearElementWeight(ZElementName[] names)
    {
        foreach (var name in names)
        {
            int row = Array.IndexOf(_elements, name);
            if (row >= 0) _weights[row] = 0;
        }
    }
}
