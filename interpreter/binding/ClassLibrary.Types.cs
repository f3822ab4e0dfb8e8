using System;
using System.Collections;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Collections.ObjectModel;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Cinderhold.Interpreter;

// The larger groups of types, named one by one: a namespace may also hold types that read memory or run code by name.
internal static partial class ClassLibrary
{
    private static readonly Type[] _collections = WithNested(
    [
        typeof(IEnumerable), typeof(IEnumerator), typeof(ICollection), typeof(IList), typeof(IDictionary),
        typeof(IDictionaryEnumerator), typeof(IComparer), typeof(IEqualityComparer), typeof(IStructuralComparable),
        typeof(IStructuralEquatable), typeof(StructuralComparisons), typeof(ArrayList), typeof(BitArray), typeof(Comparer),
        typeof(DictionaryEntry), typeof(Hashtable),

        typeof(IEnumerable<>), typeof(IEnumerator<>), typeof(IAsyncEnumerable<>), typeof(IAsyncEnumerator<>), typeof(ICollection<>),
        typeof(IList<>), typeof(IDictionary<,>), typeof(ISet<>), typeof(IReadOnlyCollection<>), typeof(IReadOnlyList<>),
        typeof(IReadOnlyDictionary<,>), typeof(IReadOnlySet<>), typeof(IComparer<>), typeof(IEqualityComparer<>),
        typeof(IAlternateEqualityComparer<,>), typeof(Comparer<>), typeof(EqualityComparer<>), typeof(ReferenceEqualityComparer),
        typeof(CollectionExtensions), typeof(List<>), typeof(Dictionary<,>), typeof(KeyValuePair), typeof(KeyValuePair<,>),
        typeof(HashSet<>), typeof(Queue<>), typeof(Stack<>), typeof(LinkedList<>), typeof(LinkedListNode<>),
        typeof(OrderedDictionary<,>), typeof(PriorityQueue<,>), typeof(SortedDictionary<,>), typeof(SortedList<,>), typeof(SortedSet<>),
        typeof(KeyNotFoundException),

        typeof(Collection<>), typeof(KeyedCollection<,>), typeof(ObservableCollection<>), typeof(ReadOnlyObservableCollection<>),
        typeof(ReadOnlyCollection), typeof(ReadOnlyCollection<>), typeof(ReadOnlyDictionary<,>), typeof(ReadOnlySet<>),
        typeof(BlockingCollection<>), typeof(ConcurrentBag<>), typeof(ConcurrentDictionary<,>), typeof(ConcurrentQueue<>),
        typeof(ConcurrentStack<>), typeof(IProducerConsumerCollection<>), typeof(Partitioner), typeof(Partitioner<>),
        typeof(OrderablePartitioner<>), typeof(EnumerablePartitionerOptions),

        typeof(Regex), typeof(Match), typeof(Group), typeof(Capture), typeof(MatchCollection), typeof(GroupCollection),
        typeof(CaptureCollection), typeof(MatchEvaluator), typeof(RegexOptions), typeof(RegexMatchTimeoutException),
        typeof(RegexParseException), typeof(RegexParseError), typeof(ValueMatch), typeof(GeneratedRegexAttribute),
    ]);

    private static readonly Type[] _cultures =
    [
        typeof(CultureInfo), typeof(CultureTypes), typeof(CultureNotFoundException), typeof(RegionInfo), typeof(CompareInfo),
        typeof(CompareOptions), typeof(SortKey), typeof(SortVersion), typeof(TextInfo), typeof(StringInfo),
        typeof(TextElementEnumerator), typeof(CharUnicodeInfo), typeof(UnicodeCategory), typeof(IdnMapping),
        typeof(GlobalizationExtensions), typeof(NumberFormatInfo), typeof(NumberStyles), typeof(DigitShapes),
        typeof(DateTimeFormatInfo), typeof(DateTimeStyles), typeof(TimeSpanStyles), typeof(DaylightTime), typeof(ISOWeek),
        typeof(Calendar), typeof(CalendarAlgorithmType), typeof(CalendarWeekRule), typeof(GregorianCalendar),
        typeof(GregorianCalendarTypes), typeof(JulianCalendar), typeof(HebrewCalendar), typeof(HijriCalendar), typeof(UmAlQuraCalendar),
        typeof(PersianCalendar), typeof(JapaneseCalendar), typeof(KoreanCalendar), typeof(TaiwanCalendar), typeof(ThaiBuddhistCalendar),
        typeof(EastAsianLunisolarCalendar), typeof(ChineseLunisolarCalendar), typeof(JapaneseLunisolarCalendar),
        typeof(KoreanLunisolarCalendar), typeof(TaiwanLunisolarCalendar),
    ];

    private static readonly Type[] _numbers =
    [
        typeof(BigInteger), typeof(BitOperations), typeof(Complex), typeof(Matrix3x2), typeof(Matrix4x4), typeof(System.Numerics.Plane),
        typeof(Quaternion), typeof(Vector2), typeof(Vector3), typeof(Vector4), typeof(TotalOrderIeee754Comparer<>),
        typeof(IAdditionOperators<,,>), typeof(IAdditiveIdentity<,>), typeof(IBinaryFloatingPointIeee754<>), typeof(IBinaryInteger<>),
        typeof(IBinaryNumber<>), typeof(IBitwiseOperators<,,>), typeof(IComparisonOperators<,,>), typeof(IDecrementOperators<>),
        typeof(IDivisionOperators<,,>), typeof(IEqualityOperators<,,>), typeof(IExponentialFunctions<>), typeof(IFloatingPoint<>),
        typeof(IFloatingPointConstants<>), typeof(IFloatingPointIeee754<>), typeof(IHyperbolicFunctions<>),
        typeof(IIncrementOperators<>), typeof(ILogarithmicFunctions<>), typeof(IMinMaxValue<>), typeof(IModulusOperators<,,>),
        typeof(IMultiplicativeIdentity<,>), typeof(IMultiplyOperators<,,>), typeof(INumber<>), typeof(INumberBase<>),
        typeof(IPowerFunctions<>), typeof(IRootFunctions<>), typeof(IShiftOperators<,,>), typeof(ISignedNumber<>),
        typeof(ISubtractionOperators<,,>), typeof(ITrigonometricFunctions<>), typeof(IUnaryNegationOperators<,>),
        typeof(IUnaryPlusOperators<,>), typeof(IUnsignedNumber<>),
    ];

    // Exceptions, and types that differ only in their number of type parameters
    private static readonly Type[] _families = [.. typeof(object).Assembly.GetExportedTypes().Where(type =>
        type.Namespace == "System"
            && (type.IsSubclassOf(typeof(Exception)) || type.Name.Split('`')[0] is "Action" or "Func" or "Tuple" or "ValueTuple")
        || type.Name.StartsWith("InlineArray", StringComparison.Ordinal) && type.IsGenericType)];

    private static Type[] WithNested(Type[] types) => [.. types.SelectMany(type => WithNested(type.GetNestedTypes()).Prepend(type))];
}
