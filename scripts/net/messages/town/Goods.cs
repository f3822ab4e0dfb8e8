/// <summary>An amount of each of the town's four resources: a stock, a cost or a reward.</summary>
public sealed class Goods : WireRecord
{
    /// <summary>The resources' ids in the tables.</summary>
    public const int Food = 6, Water = 7, Wood = 10, Iron = 11;

    /// <summary>The resources in the order in which they are shown.</summary>
    public static readonly int[] Kinds = [Food, Wood, Water, Iron];

    private readonly int[] _amounts = new int[Iron + 1];

    public int this[int kind]
    {
        get => _amounts[kind];
        set => _amounts[kind] = value;
    }

    /// <summary>Parses table cells such as "6:80|10:140" or "10|160". Resources that the town does not have are ignored.</summary>
    public static Goods Parse(params string?[] cells)
    {
        var goods = new Goods();
        foreach (string? cell in cells)
        {
            var numbers = (cell ?? "").Split(':', '|', ',');
            for (int i = 0; i + 1 < numbers.Length; i += 2)
                if (int.Parse(numbers[i]) is var kind and (Food or Water or Wood or Iron)) goods[kind] += int.Parse(numbers[i + 1]);
        }
        return goods;
    }

    /// <summary>Returns the first resource of which this stock has less than the cost; 0 if it can pay the whole cost.</summary>
    public int Lacks(Goods cost)
    {
        foreach (int kind in Kinds)
            if (this[kind] < cost[kind]) return kind;
        return 0;
    }

    public void Add(Goods other)
    {
        foreach (int kind in Kinds) this[kind] += other[kind];
    }

    public void Subtract(Goods other)
    {
        foreach (int kind in Kinds) this[kind] -= other[kind];
    }

    public override void Declare(Fields fields)
    {
        for (int kind = Food; kind <= Iron; kind++) fields.Add(kind, ref _amounts[kind]);
    }
}
