using System;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Cinderhold.Interpreter;

/// <summary>Determines the offsets of fields in the objects of a native type, or in the boxes of a struct.</summary>
internal static unsafe class FieldOffsets
{
    // Serves as an instance of any type, to calculate the addresses of fields without reading them. The array is larger than any
    // instance but those of a few structs; it is pinned, since the garbage collector would not adjust a reference beyond its end.
    private static readonly byte[] _anyInstance = GC.AllocateArray<byte>(1 << 16, pinned: true);

    // The keys are weak, since the type may have been generated for a script type of a domain.
    private static readonly ConditionalWeakTable<FieldInfo, StrongBox<int>> _known = new();

    private delegate void Measure(object instance, nint offsets);

    public static int Of(FieldInfo field) => _known.GetValue(field, static f => new StrongBox<int>(Of(f.DeclaringType!, [f])[0])).Value;

    public static int[] Of(Type type, FieldInfo[] fields)
    {
        if (fields.Length == 0) return [];
        var method = new DynamicMethod("Measure", typeof(void), [typeof(object), typeof(nint)], typeof(FieldOffsets).Module, true);
        var il = method.GetILGenerator();
        for (int i = 0; i < fields.Length; i++)
        {
            il.Emit(OpCodes.Ldarg_1);
            il.Emit(OpCodes.Ldc_I4, i * sizeof(int));
            il.Emit(OpCodes.Add);
            il.Emit(OpCodes.Ldarg_0);
            if (type.IsValueType) il.Emit(OpCodes.Call, typeof(Memory).GetMethod(nameof(Memory.DataOf))!);
            il.Emit(OpCodes.Ldflda, fields[i]);
            il.Emit(OpCodes.Ldarg_0);
            il.Emit(OpCodes.Call, typeof(Memory).GetMethod(nameof(Memory.DataOf))!);
            il.Emit(OpCodes.Sub);
            il.Emit(OpCodes.Conv_I4);
            il.Emit(OpCodes.Stind_I4);
        }
        il.Emit(OpCodes.Ret);
        var offsets = new int[fields.Length];
        fixed (int* first = offsets) method.CreateDelegate<Measure>()(_anyInstance, (nint)first);
        return offsets;
    }
}
