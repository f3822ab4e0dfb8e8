using System;
using System.Runtime.CompilerServices;

namespace Cinderhold.Interpreter;

/// <summary>
/// How the values of one struct type are moved. Small ones without objects in them lie in a slot; the others lie in a
/// <see cref="Holder{T}"/> of their own, which a slot refers to and no two slots share.
/// </summary>
internal abstract class StructShape
{
    // Weak, so that the types made for a domain go with it.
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

/// <summary>A struct that is too large for a slot, or has objects in it.</summary>
internal sealed class Holder<T>
{
    public T Value = default!;
}
