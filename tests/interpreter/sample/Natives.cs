using System;
using System.Collections.Generic;
using System.Collections.ObjectModel;
using System.Linq;
using System.Runtime.CompilerServices;
using Cinderhold.SampleHost;

namespace Cinderhold.Sample;

/// <summary>A script class that native code knows as a creature.</summary>
public class Ghoul : Creature
{
    private int _hits;

    public Ghoul() : base("ghoul") => Field = 3;

    protected Ghoul(string name) : base(name)
    {
    }

    public int Hits => _hits;

    public override int Hit(int damage)
    {
        _hits++;
        return base.Hit(damage / 2) + 100;
    }

    public override string Shout(string word) => base.Shout(word.ToUpperInvariant()) + Secret();

    public override bool Check(string text, out string error)
    {
        error = "script " + text;
        return text.Length > 3;
    }
}

public class Crier : Ghoul, IListener
{
    public Crier() : base("crier")
    {
    }

    public override int Health => 77;

    public int Hear(string word, int times) => word.Length * times;
}

public sealed class Ear : IListener, IComparable, IDisposable
{
    public int Heard;

    public int Hear(string word, int times) => Heard += times;

    public int CompareTo(object? other) => Heard.CompareTo(((Ear)other!).Heard);

    public void Dispose() => Heard = -1;
}

public class Lexicon : List<string>
{
    public int Asked { get; private set; }

    public bool Knows(string word)
    {
        Asked++;
        return Contains(word);
    }
}

public class Pack : List<Stone>
{
    public int Weight => this.Sum(p => p.Weight);
}

/// <summary>Has itself among the type arguments of its base class.</summary>
public class Branch : List<(Branch Next, int Length)>, IComparable<Branch>
{
    public int Age;

    public int CompareTo(Branch? other) => Age.CompareTo(other?.Age);
}

public class Shell : StrongBox<Shell>
{
    public int Size;
}

public class Heap : Collection<Stone>
{
    public int Weight { get; private set; }

    protected override void InsertItem(int index, Stone item)
    {
        Weight += item.Weight;
        base.InsertItem(index, item);
    }
}

public sealed class Stone(int weight)
{
    public int Weight => weight;
}

public sealed class ByLength : IComparer<string>
{
    public int Compare(string? a, string? b) => a!.Length - b!.Length;
}

/// <summary>Scripts and native classes together.</summary>
public static class Natives
{
    public static string Within_themselves()
    {
        Branch old = new() { Age = 9 }, young = new() { Age = 2 };
        var (first, second) = ((Next: old, 1), (Next: young, 1));
        second.Next = old;
        old.Add(first);
        var branches = new List<Branch> { old, young };
        branches.Sort();
        var shell = new Shell { Size = 1 };
        shell.Value = shell;
        ref var inner = ref shell.Value!;
        inner = new Shell { Size = 2 };
        return $"{first.Equals(second)} {second.CompareTo((young, 1))} {branches[0].Age} {shell.Value.Size} "
            + branches.Where(branch => branch.Count > 0).Sum(branch => branch[0].Next.Age);
    }

    public static string Creatures()
    {
        var ghoul = new Ghoul();
        var crier = new Crier();
        int left = Creature.HitTwice(ghoul, 4);
        Village.Creatures.Clear();
        Village.Creatures.Add(ghoul);
        Village.Creatures.Add(crier);
        Village.Creatures.Add(new Creature("wolf"));
        Creature first = Village.Creatures[0];
        var ghouls = Village.Creatures.OfType<Ghoul>().ToList();
        var own = new List<Ghoul> { crier, ghoul };
        IEnumerable<Creature> seen = own;
        return $"{left} {ghoul.Hits} {ghoul.Name} {ghoul.Field} {ghoul.Health} {crier.Health} {crier.Name} {first == ghoul} " +
            $"{first is Ghoul} {((Ghoul)first).Hits} {ghouls.Count} {seen.Count()} {seen.Last().Name} " +
            $"{ghoul.Shout("boo")} {Village.Creatures[1].Shout("x")} {first.Check("ab", out string error)}{error} " +
            $"{Village.Creatures[2].Hit(1)} {own.IndexOf(ghoul)}";
    }

    public static string Listeners()
    {
        var ear = new Ear();
        int told = Village.Tell(ear, "fire") + Village.Tell(new Crier(), "smoke");
        var ears = new List<Ear> { ear, new() { Heard = 2 }, new() { Heard = 9 } };
        ears.Sort();
        using (var closed = ears[2]) told += closed.Heard;
        return $"{told} {string.Join(",", ears.Select(e => e.Heard))}";
    }

    public static string Callbacks()
    {
        var heard = new List<string>();
        Action<string> listen = heard.Add;
        void Loudly(string text) => heard.Add(text.ToUpperInvariant());
        Village.Bell += listen;
        Village.Bell += Loudly;
        Village.Ring("a");
        Village.Bell -= Loudly;
        Village.Ring("b");
        Village.Bell -= listen;
        Village.Ring("c");
        int factor = 3;
        Village.Law = (name, value) => name.Length * value * factor;
        int judged = Village.Judge(Village.Law, 5) + Village.Judge((_, value) => -value, 1);
        return $"{string.Join("", heard)} {judged} {Village.Law("ab", 1)} {Village.Sum(Enumerable.Range(1, 4).Where(n => n != factor))} " +
            $"{Village.Sum(Odd(7))} {Village.Describe(new Point(1, 2))} {Village.Describe(null)}";
    }

    private static IEnumerable<int> Odd(int to)
    {
        for (int i = 1; i <= to; i += 2) yield return i;
    }

    public static string Derived()
    {
        var words = new Lexicon { "ash", "ember" };
        words.Add("flame");
        bool knows = words.Knows("ash") & !words.Knows("ice");
        words.Sort(new ByLength());
        var sorted = new SortedSet<string>(new ByLength()) { "three", "a", "of" };
        var pack = new Pack { new(3), new(4) };
        pack.RemoveAll(p => p.Weight > 3);
        pack.Add(new Stone(5));
        return $"{pack.Weight}{pack.Count}{pack[1].Weight}{Village.Describe(pack.Last().Weight)} {knows} {words.Asked} {words.Count} " +
            $"{words[0]} {string.Join("+", words)} {string.Join("+", sorted)}";
    }

    public static string References()
    {
        var box = new StrongBox<Stone>(new Stone(1));
        var pair = (First: new Stone(3), Second: 2);
        Stone[] stones = [new(5), new(6)];
        Grind(ref box.Value!);
        Grind(ref pair.First);
        Grind(ref stones[1]);
        return $"{box.Value.Weight} {pair.First.Weight} {stones[1].Weight} {new Heap { box.Value, pair.First }.Weight}";
    }

    private static void Grind(ref Stone stone) => stone = new Stone(stone.Weight * 10);

    public static string Values()
    {
        var tint = new Tint(0.1f, 0.2f, 0.3f, 1) + Tint.White * 0.5f;
        tint.R = 0.25f;
        var copy = tint;
        copy.G += 1;
        var tints = new[] { tint, copy };
        tints[0].B = 9;
        return $"{tint} {copy} {tint.Grey:F3} {tints[0].B} {tints[1].G}";
    }
}
