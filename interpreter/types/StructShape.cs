using System;
using System.Runtime.CompilerServices;

namespace Cinderhold.Interpreter;

/// <summary>
/// Copies, boxes and clears the values of a struct type. Small structs without objects are stored in a slot; others in a
/// <see cref="Holder{T}"/>, which belongs to a single slot.
/// </summary>
internal abstract class StructShape
{
    // The keys are weak, so that generated types are released with their domain.
    private static readonly ConditionalWeakTable<Type, StructShape> _shapes = new();

    public int Size { get; protected init; }

    public bool FitsSlot { get; protected init; }

    public static StructShape Of(Type type) =>
        _shapes.GetValue(type, static t => (StructShape)Activator.CreateInstance(typeof(StructShape<>).MakeGenericType(t))!);

    public abstract object NewHolder();

    public abstract void Copy(ref byte from, ref byte to);

    public abstract void Clear(ref byte target);

    public abstract object? Box(ref byte source);

    public abstract void Unbox(object? boxed, ref byte target);

    public object Hold(ref byte source)
    {
        object holder = NewHolder();
        Copy(ref source, ref Memory.DataOf(holder));
        return holder;
    }
}

internal sealed class StructShape<T> : StructShape
{
    public StructShape()
    {
        Size = Unsafe.SizeOf<T>();
        FitsSlot = SlotAccess.FitsSlot<T>();
    }

    public override object NewHolder() => new Holder<T>();

    public override void Copy(ref byte from, ref byte to) => Unsafe.As<byte, T>(ref to) = Unsafe.As<byte, T>(ref from);

    public override void Clear(ref byte target) => Unsafe.As<byte, T>(ref target) = default!;

    public override object? Box(ref byte source) => Unsafe.As<byte, T>(ref source);

    public override void Unbox(object? boxed, ref byte target) => Unsafe.As<byte, T>(ref target) = (T)boxed!;
}

/// <summary>Contains a struct that is too large for a slot or contains objects.</summary>
internal sealed class Holder<T>
{
    public T Value = default!;
}
