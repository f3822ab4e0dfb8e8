using System;
using System.Collections.Generic;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Threading;
using System.Threading.Tasks;

namespace Cinderhold.Sample;

/// <summary>
/// Each method gets hold of a Text as if it were a Number, in a different way, and returns its value. That value would be the address
/// of the text, so both the runtime and the interpreter must throw an exception before it is read.
/// </summary>
public static class Impostors
{
    private sealed class Text
    {
        public string Content = "text";
    }

    private sealed class Number
    {
        public long Value = 5;
    }

    private struct Pair<T>
    {
        public T First;
    }

    private interface IHolder<T>
    {
        T Held { get; }
    }

    private sealed class TextHolder : IHolder<Text>
    {
        public Text Held { get; } = new();
    }

    private sealed class LeastText : IComparer<Text>, IEqualityComparer<Text>
    {
        public int Compare(Text? a, Text? b) => a!.Content.Length - b!.Content.Length;

        public bool Equals(Text? a, Text? b) => a!.Content == b!.Content;

        public int GetHashCode(Text text) => text.Content.Length;
    }

    private delegate void Change<T>(ref T target);

    private delegate void Make<T>(out T made);

    private delegate long Look<T>(in T seen);

    private delegate T Give<T>();

    private static Text _text = new();

    private static readonly Text _fixed = new();

    private static Text[] Texts => [new()];

    // The compiler allows this cast between any two types.
    private static T As<T>(object value) => (T)value;

    private static long Read(ref Number number) => number.Value;

    private static void Renumber(ref Number number) => number = new Number();

    private static void NewNumber(out Number number) => number = new Number();

    private static long ValueOf(in Number number) => number.Value;

    public static long ElementOfArray() => As<Number[]>(Texts)[0].Value;

    public static long ReferenceToElement()
    {
        ref var number = ref As<Number[]>(Texts)[0];
        return number.Value;
    }

    public static long ReadOnlyReferenceToElement()
    {
        ref readonly var number = ref As<Number[]>(Texts)[0];
        return number.Value;
    }

    public static long ElementPassedByReference() => Read(ref As<Number[]>(Texts)[0]);

    public static long ElementPassedForReading() => ValueOf(in As<Number[]>(Texts)[0]);

    public static long ElementWrittenByReference()
    {
        var numbers = new Number[] { new() };
        As<Text[]>(numbers)[0] = new Text();
        return numbers[0].Value;
    }

    public static long ElementOfTwoDimensions() => As<Number[,]>(new Text[,] { { new() } })[0, 0].Value;

    public static long ReferenceInTwoDimensions() => Read(ref As<Number[,]>(new Text[,] { { new() } })[0, 0]);

    public static long ElementOfElement() => As<Number[][]>(new[] { Texts })[0][0].Value;

    public static long LoopOverArray()
    {
        long sum = 0;
        foreach (var number in As<Number[]>(Texts)) sum += number.Value;
        return sum;
    }

    public static long DelegateWithReference()
    {
        As<Change<Text>>(new Change<Number>(Renumber))(ref _text);
        return _text.Content.Length;
    }

    public static long DelegateWithReferenceToLocal()
    {
        var text = new Text();
        As<Change<Text>>((Change<Number>)((ref Number number) => number = new Number()))(ref text);
        return text.Content.Length;
    }

    public static long DelegateWithOut()
    {
        As<Make<Text>>(new Make<Number>(NewNumber))(out _text);
        return _text.Content.Length;
    }

    public static long DelegateWithIn() => As<Look<Text>>(new Look<Number>(ValueOf))(in _fixed);

    public static long SeveralDelegatesWithReference()
    {
        var change = new Change<Number>(Renumber);
        As<Change<Text>>(change + change)(ref _text);
        return _text.Content.Length;
    }

    public static long DelegateWithResult() => As<Give<Number>>(new Give<Text>(() => new Text())).Invoke().Value;

    public static long DelegateWithArgument()
    {
        long value = 0;
        As<Action<Text>>(new Action<Number>(number => value = number.Value))(new Text());
        return value;
    }

    public static long DelegateOfExtension() => As<Func<Text, long>>(new Func<Number, long>(new Number().Plus))(new Text());

    private static long Plus(this Number number, Number other) => number.Value + other.Value;

    public static long SeveralDelegatesWithArgument()
    {
        long value = 0;
        Action<Number> read = number => value = number.Value;
        As<Action<Text>>(read + read)(new Text());
        return value;
    }

    public static long ClosureCalledByNativeCode() => As<List<Number>>(Texts.ToList()).Sum(number => number.Value);

    public static long ItemOfList() => As<List<Number>>(Texts.ToList())[0].Value;

    public static long LoopOverList()
    {
        long sum = 0;
        foreach (var number in As<List<Number>>(Texts.ToList())) sum += number.Value;
        return sum;
    }

    public static long LoopOverSequence()
    {
        long sum = 0;
        foreach (var number in As<IEnumerable<Number>>(Texts.Where(text => text.Content != ""))) sum += number.Value;
        return sum;
    }

    public static long OutOfDictionary()
    {
        As<Dictionary<int, Number>>(new Dictionary<int, Text> { [1] = new() }).TryGetValue(1, out var number);
        return number!.Value;
    }

    public static long PairOfDictionary() => As<Dictionary<int, Number>>(new Dictionary<int, Text> { [1] = new() }).First().Value.Value;

    public static long FieldOfBox() => As<StrongBox<Number>>(new StrongBox<Text>(new())).Value!.Value;

    public static long FieldOfBoxByReference() => Read(ref As<StrongBox<Number>>(new StrongBox<Text>(new())).Value!);

    public static long FieldOfTuple() => As<(Number, int)>((new Text(), 1)).Item1.Value;

    public static long FieldOfTupleByReference()
    {
        var tuple = As<(Number, int)>((new Text(), 1));
        return Read(ref tuple.Item1);
    }

    public static long FieldOfOwnStruct() => As<Pair<Number>>(new Pair<Text> { First = new() }).First.Value;

    public static long ElementOfSpan() => As<Number[]>(Texts).AsSpan()[0].Value;

    public static long ElementOfReadOnlySpan()
    {
        ReadOnlySpan<Number> numbers = As<Number[]>(Texts);
        return numbers[0].Value;
    }

    public static long ElementOfInlineArray()
    {
        var texts = new InlineArray2<Text>();
        texts[0] = new Text();
        return As<InlineArray2<Number>>(texts)[0].Value;
    }

    public static long ResultOfTask() => As<Task<Number>>(Task.FromResult(new Text())).Result.Value;

    public static long LazyValue() => As<Lazy<Number>>(new Lazy<Text>(() => new Text())).Value.Value;

    public static long WeakTarget()
    {
        var text = new Text();
        As<WeakReference<Number>>(new WeakReference<Text>(text)).TryGetTarget(out var number);
        return number!.Value + text.Content.Length;
    }

    public static long Exchanged() => Interlocked.Exchange(ref As<Number[]>(Texts)[0], new Number()).Value;

    public static long ReadByVolatile() => Volatile.Read(ref As<Number[]>(Texts)[0]).Value;

    public static long ComparerOfOthers()
    {
        var numbers = new List<Number> { new(), new() };
        try
        {
            numbers.Sort(As<IComparer<Number>>(new LeastText()));
        }
        catch (InvalidOperationException e) when (e.InnerException != null)
        {
            throw e.InnerException;
        }
        return 0;
    }

    public static long KeysOfOthers() => new HashSet<Number>(As<IEqualityComparer<Number>>(new LeastText())) { new() }.Count;

    public static long InterfaceOfOthers() => As<IHolder<Number>>(new TextHolder()).Held.Value;

    public static long CaughtException()
    {
        try
        {
            throw new TextException();
        }
        catch (Exception e)
        {
            return As<NumberException>(e).Value;
        }
    }

    private sealed class TextException : Exception
    {
        public string Content = "text";
    }

    private sealed class NumberException : Exception
    {
        public long Value = 5;
    }
}
