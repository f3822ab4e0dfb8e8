using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;

namespace Cinderhold.Sample;

public interface IShape
{
    string Name { get; }
    double Area();
    string Describe() => $"{Name} of {Area():F2}";
}

public abstract class Shape : IShape
{
    private static int _made;

    protected Shape() => Number = ++_made;

    public int Number { get; }
    public abstract string Name { get; }
    public abstract double Area();
    public virtual string Color => "grey";
    public override string ToString() => $"{Color} {Name} #{Number}";
    public static void Forget() => _made = 0;
}

public class Circle(double radius) : Shape
{
    public double Radius { get; set; } = radius;
    public override string Name => "circle";
    public override double Area() => Math.PI * Radius * Radius;
}

public sealed class Ring(double outer, double inner) : Circle(outer)
{
    public override string Name => "ring in a " + base.Name;
    public override string Color => "red, not " + base.Color;
    public override double Area() => base.Area() - Math.PI * inner * inner;
}

public struct Point : IEquatable<Point>, IComparable<Point>
{
    public int X, Y;
    public Point(int x, int y) => (X, Y) = (x, y);
    public static Point operator +(Point a, Point b) => new(a.X + b.X, a.Y + b.Y);
    public static bool operator ==(Point a, Point b) => a.Equals(b);
    public static bool operator !=(Point a, Point b) => !a.Equals(b);
    public readonly int Length => Math.Abs(X) + Math.Abs(Y);
    public void Move(int dx) => X += dx;
    public readonly bool Equals(Point other) => X == other.X && Y == other.Y;
    public override readonly bool Equals(object? other) => other is Point p && Equals(p);
    public override readonly int GetHashCode() => X * 31 + Y;
    public readonly int CompareTo(Point other) => Length.CompareTo(other.Length);
    public override readonly string ToString() => $"({X}, {Y})";
}

public struct Tag
{
    public string Text;
    public Point At;
    public int Count;
}

public record Person(string Name, int Age)
{
    public List<string> Friends { get; init; } = [];
}

public record Worker(string Name, int Age, string Craft) : Person(Name, Age);

public struct Choice<T>
{
    public T Value;
    public bool IsMade;
}

public sealed class Meal
{
    public Choice<int> Guests;
    public Choice<byte> Table;
    public Choice<decimal> Price;
    public Choice<string> Dish;
    public long Number;
}

public readonly record struct Span2(int From, int To)
{
    public int Length => To - From;
}

[Flags]
public enum Doors
{
    None,
    North = 1,
    East = 2,
    South = 4,
    All = 7,
}

public enum Season : byte
{
    Spring,
    Summer,
    Autumn,
    Winter,
}

/// <summary>Classes, structs, records and enums.</summary>
public static class Objects
{
    public static string Shapes()
    {
        Shape.Forget();
        var shapes = new List<Shape> { new Circle(1), new Ring(3, 1), new Circle(0.5) { Radius = 2 } };
        shapes.Sort((a, b) => b.Area().CompareTo(a.Area()));
        var text = new StringBuilder();
        foreach (var shape in shapes) text.Append(shape).Append(' ').Append(shape.Area().ToString("F3")).Append("; ");
        IShape first = shapes[0];
        text.Append(first.Describe()).Append(first is Ring).Append(first is Circle).Append((first as Circle)!.Radius);
        text.Append(shapes.OfType<Ring>().Count()).Append(first.GetType().Name).Append(typeof(Circle).Name);
        return text.ToString();
    }

    public static string Structs()
    {
        var p = new Point(3, 4);
        var q = p;
        q.X = 10;
        q.Move(5);
        var points = new Point[3];
        points[1] = p + q;
        points[1].Y++;
        points[2].Move(7);
        var tag = new Tag { Text = "here", At = p };
        var copy = tag;
        copy.At.X = 99;
        copy.Text += "!";
        copy.Count++;
        var tags = new List<Tag> { tag, copy };
        var seen = new Dictionary<Point, string> { [p] = "p", [q] = "q" };
        var set = new HashSet<Point> { p, new(3, 4), q };
        Point? maybe = null;
        Point? some = p;
        object boxed = p;
        int max = points.Max(x => x.Length);
        Array.Sort(points);
        return $"{p} {q} {points[2]} {tag.Text}{tag.At}{tag.Count} {copy.Text}{copy.At}{copy.Count} {tags[1].At.X} " +
            $"{seen[new Point(3, 4)]} {set.Count} {maybe.HasValue} {some?.X} {maybe?.X} {boxed.Equals(new Point(3, 4))} {boxed} " +
            $"{(Point)boxed == p} {max} {points[0]} {default(Tag).At}";
    }

    public static string StructsOfOneNameAsFields()
    {
        var meal = new Meal { Number = long.MaxValue };
        meal.Guests.Value = 1;
        meal.Table.Value = 2;
        meal.Price = new Choice<decimal> { Value = 3.5m, IsMade = true };
        meal.Dish.Value = "soup";
        return $"{meal.Guests.Value} {meal.Table.Value} {meal.Price.Value} {meal.Price.IsMade} {meal.Dish.Value} {meal.Number}";
    }

    public static string Records()
    {
        var ann = new Person("Ann", 30);
        var older = ann with { Age = 31 };
        var same = new Person("Ann", 30) { Friends = ann.Friends };
        Person worker = new Worker("Bo", 40, "smith");
        var (name, age) = worker;
        var span = new Span2(3, 9);
        return $"{ann} {older.Age} {ann == same} {ann.Equals(older)} {worker} {name}{age} {span} {span.Length} {span == new Span2(3, 9)} " +
            $"{span with { To = 4 }} {ann.GetHashCode() == same.GetHashCode()}";
    }

    public static string Enums()
    {
        var doors = Doors.North | Doors.South;
        var season = Season.Autumn;
        var counts = new Dictionary<Season, int>();
        foreach (Season s in Enum.GetValues<Season>()) counts[s] = (int)s * 10;
        season++;
        object boxed = season;
        Enum.TryParse("Summer", out Season parsed);
        return $"{doors} {doors.HasFlag(Doors.South)} {doors & Doors.East} {season} {(int)season} {counts[Season.Summer]} {parsed} " +
            $"{boxed} {boxed.Equals(Season.Winter)} {Season.Spring.ToString().Length} {string.Join("|", Enum.GetNames(typeof(Season)))} " +
            $"{(Doors)3:D} {season switch { Season.Winter => "cold", _ => "warm" }} {string.Join(",", counts.Keys)}";
    }
}
