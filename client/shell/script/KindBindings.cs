using System;
using System.Linq;
using System.Runtime.InteropServices;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Allows scripts to use all types of certain kinds, such as enums, delegates and base types, whatever folder they are in.
/// </summary>
internal static class KindBindings
{
    public static void AddTo(BindingList list)
    {
        foreach (var type in typeof(EngineObject).Assembly.GetExportedTypes().Where(IsHarmless)) list.Whole(type);
        foreach (var type in typeof(KindBindings).Assembly.GetExportedTypes().Where(type => IsHarmless(type) || IsData(type)))
            list.Whole(type);

        // Native types that script classes may derive from
        foreach (var type in HotFixBinding.NewAdaptors().SelectMany(adaptor => adaptor.NativeBaseTypes))
            if (type.Assembly != typeof(object).Assembly && !type.IsGenericType) list.Whole(type);
    }

    /// <summary>
    /// Whether a type is an enum or a delegate, which give no access to anything else. Delegates for native libraries take addresses.
    /// </summary>
    private static bool IsHarmless(Type type) =>
        type.IsEnum || type.IsSubclassOf(typeof(Delegate)) && !type.IsDefined(typeof(UnmanagedFunctionPointerAttribute), false);

    /// <summary>Whether a type only holds data: rows of tables, flying icons, game events or chat messages.</summary>
    private static bool IsData(Type type) => type.IsAssignableTo(typeof(IMeta))
        || type.Namespace is "ParticleEffect" or "GameEvents" or "ZUIEvents" or "ZSettingEvents" or "Ashgrove.Protocol.Structure";
}
