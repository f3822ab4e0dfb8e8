using System;
using System.Linq;
using System.Text;

namespace Cinderhold.Sample;

/// <summary>Tests constant bytes, and parts of texts and arrays that are not copied.</summary>
public static class Spans
{
    private enum Tile : byte { Grass, Water, Rock }

    private static ReadOnlySpan<byte> Primes => [2, 3, 5, 7, 251];

    private static ReadOnlySpan<sbyte> Steps => [-1, 0, 1];

    private static ReadOnlySpan<Tile> Row => [Tile.Rock, Tile.Grass, Tile.Water];

    public static string Of_constant_bytes()
    {
        ReadOnlySpan<byte> text = "Glück"u8;
        int sum = 0;
        foreach (byte prime in Primes) sum += prime;
        for (int i = 0; i < Steps.Length; i++) sum = sum * 3 + Steps[i];
        for (int i = 0; i < 2; i++) sum += Consumed("PNG"u8);
        return $"{sum} {Encoding.UTF8.GetString(text)} {text.Length} {text[^1]} {text.StartsWith("Gl"u8)} {""u8.Length} "
            + $"{Row[0]} {Row[1..].Length} " + Checksum("PNG"u8) + " " + Checksum(Primes[1..3]) + " " + "PNG"u8.ToArray().Length;
    }

    public static string Of_memory()
    {
        int[] numbers = [1, 2, 3, 4];
        ReadOnlyMemory<int> memory = numbers, tail = memory[2..];
        ReadOnlyMemory<Rock> rocks = new[] { new Rock(), new Rock() };
        var word = "hello world".AsMemory(6);
        var span = tail.Span;
        numbers[3] = 9;
        return $"{tail.Length} {span[1]} {tail.ToArray().Sum()} {word} {word.Span[0]} {word[1..3]} {word.IsEmpty} {rocks.Span[1]} "
            + ReadOnlyMemory<char>.Empty.Length;
    }

    public static string In_parts()
    {
        var text = new StringBuilder();
        ReadOnlySpan<char> line = "wood=3;stone=12;;iron";
        foreach (var part in line.Split(';')) text.Append(line[part]).Append('|');
        foreach (var part in line.Split("=")) text.Append(part).Append('|');
        foreach (var part in line.SplitAny(";=")) text.Append(line[part].Length);
        foreach (var rune in "a😀ä".EnumerateRunes()) text.Append(rune.Value).Append(rune);
        return text.ToString() + "a😀".EnumerateRunes().Count();
    }

    private static int Consumed(ReadOnlySpan<byte> bytes)
    {
        int count = 0;
        for (; bytes.Length > 0; bytes = bytes[1..]) count++;
        return count;
    }

    private static int Checksum(ReadOnlySpan<byte> bytes)
    {
        int sum = 0;
        foreach (byte each in bytes) sum = sum * 31 + each;
        return sum;
    }
}
