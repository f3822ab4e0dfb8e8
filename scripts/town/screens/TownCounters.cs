using System;
using System.Globalization;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The counters of the four resources along the top of the screen. An increased number counts up when the flying goods arrive.
/// </summary>
public sealed class TownCounters : GameScreen
{
    /// <summary>The height that the counters cover at the top of the screen.</summary>
    public const int Height = 140;

    private const float SecondsOfFlight = 0.7f, SecondsToCount = 0.5f;

    private static TownCounters? _onMap;

    private readonly Counter[] _counters = new Counter[Goods.Kinds.Length];

    /// <summary>Creates the counters of a map.</summary>
    public TownCounters() : this(UIManager.instance!.uiLayer) => _onMap = this;

    private TownCounters(Panel layer) : base("UI/Town/TownCounters", layer)
    {
        SceneObject[] icons = Parts("icons"), numbers = Parts("numbers"), plates = Parts("plates");
        for (int i = 0; i < _counters.Length; i++)
        {
            int kind = Goods.Kinds[i];
            _counters[i] = new Counter(kind, icons[i].Transform, numbers[i].GetComponent<Label>()!);
            OnClick(plates[i], () => Toast.Say("town_stock", NameOf(kind), Format(TownModel.Town.Goods[kind]), Format(TownModel.Rules.Room(kind))));
        }
        TownModel.Changed += Aim;
        UntilClosed(() => TownModel.Changed -= Aim);
        EveryFrame(Count);
    }

    /// <summary>Creates counters that are drawn above the mask of a window, for windows that show costs.</summary>
    public static TownCounters OverWindow()
    {
        var counters = new TownCounters(UIManager.instance!.topLayer!);
        counters.Root.GetComponent<Panel>()!.depth += UIManager.instance.topLayer!.depth;
        return counters;
    }

    /// <summary>Returns the counter to which the goods of a resource fly; null if no map is shown.</summary>
    public static Transform? CounterOf(int kind) =>
        _onMap is { IsClosed: false } ? Array.Find(_onMap._counters, counter => counter.Kind == kind)?.Icon : null;

    public static string NameOf(int kind) => Language.GetContent("town_resource_" + kind)!;

    /// <summary>Formats an amount with at most six characters: 9,999 or 99,999 or 250k.</summary>
    public static string Format(int amount) => amount < 100_000 ? amount.ToString("N0", CultureInfo.InvariantCulture) : $"{amount / 1000}k";

    private void Aim()
    {
        foreach (var counter in _counters) counter.Aim();
    }

    private void Count()
    {
        foreach (var counter in _counters) counter.Count();
    }

    private sealed class Counter
    {
        private readonly Label _number;
        private int _from, _shown, _to;
        private float _age;

        public Counter(int kind, Transform icon, Label number)
        {
            Kind = kind;
            Icon = icon;
            _number = number;
            Show(_to = TownModel.Town.Goods[kind]);
        }

        public int Kind { get; }
        public Transform Icon { get; }

        public void Aim()
        {
            int amount = TownModel.Town.Goods[Kind];
            if (amount == _to) Show(_shown);
            else
            {
                _age = amount > _to ? -SecondsOfFlight : 0;
                _from = _shown;
                _to = amount;
            }
        }

        public void Count()
        {
            if (_shown == _to) return;
            _age += Time.UnscaledDeltaTime;
            if (_age > 0) Show(_age >= SecondsToCount ? _to : _from + (int)((_to - _from) * _age / SecondsToCount));
        }

        private void Show(int amount)
        {
            _shown = amount;
            _number.text = Format(amount);
            _number.color = amount >= TownModel.Rules.Room(Kind) ? Palette.Glow : Palette.Bone;
        }
    }
}
