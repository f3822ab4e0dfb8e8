using System;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What scripts may reach because of its kind, in whichever folder it lies.</summary>
internal static class KindBindings
{
    public static void AddTo(BindingList list)
    {
        foreach (var type in typeof(EngineObject).Assembly.GetExportedTypes().Where(IsHarmless)) list.Whole(type);
        foreach (var type in typeof(KindBindings).Assembly.GetExportedTypes().Where(type => IsHarmless(type) || IsData(type)))
            list.Whole(type);

        // What scripts may derive from
        foreach (var type in HotFixBinding.NewAdaptors().SelectMany(adaptor => adaptor.NativeBaseTypes))
            if (type.Assembly != typeof(object).Assembly && !type.IsGenericType) list.Whole(type);
    }

    /// <summary>Nothing can be done with enums and delegate types but to name them.</summary>
    private static bool IsHarmless(Type type) => type.IsEnum || type.IsSubclassOf(typeof(Delegate));

    /// <summary>The records of the tables, the flying icons, the game's events, and the chat's messages.</summary>
    private static bool IsData(Type type) => type.IsAssignableTo(typeof(IMeta))
        || type.Namespace is "ParticleEffect" or "GameEvents" or "ZUIEvents" or "ZSettingEvents" or "Ashgrove.Protocol.Structure";
}
