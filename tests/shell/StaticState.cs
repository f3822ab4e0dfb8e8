using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Reflection.Emit;
using Cinderhold.Packer;

namespace Cinderhold.Tests.Shell;

/// <summary>Finds, in the compiled code, the client's classes whose static fields change while the game runs.</summary>
internal static class StaticState
{
    private static readonly Assembly _client = typeof(MainReloadManager).Assembly;
    private static readonly string[] _fillers =
        ["Add", "AddRange", "AddLast", "TryAdd", "GetOrAdd", "Insert", "Enqueue", "Push", "set_Item"];

    /// <summary>Each class, for its nested ones too, with the names of these fields.</summary>
    public static ILookup<Type, string> Owners()
    {
        var changed = new[] { _client, typeof(ClientStateManager).Assembly }.SelectMany(Instruction.MethodsOf).SelectMany(ChangedBy);
        var singletons = _client.GetTypes()
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => field.IsInitOnly && field.FieldType == Outermost(field.DeclaringType!) && !field.FieldType.IsValueType);
        var fields = changed.Concat(singletons).Where(field => field.Module == _client.ManifestModule && !IsTheCompilers(field))
            .Select(field => (Owner: Outermost(field.DeclaringType!), field.Name)).ToList();

        // A class that derives from a generic one, as singletons do, has that one's static fields for itself.
        var inherited =
            from type in _client.GetTypes()
            where type.BaseType is { IsGenericType: true } && !type.IsGenericType
            join field in fields on type.BaseType!.GetGenericTypeDefinition() equals field.Owner
            select (Owner: type, field.Name);
        return fields.Concat(inherited).Distinct().ToLookup(field => field.Owner, field => field.Name);
    }

    /// <summary>The static fields that a method assigns or hands out by reference, and the collections in them that it fills.</summary>
    private static IEnumerable<FieldInfo> ChangedBy(MethodBase method)
    {
        if (method is ConstructorInfo { IsStatic: true }) return [];
        var code = Instruction.Of(method).ToList();
        var statics = code.Where(step => step.Code == OpCodes.Ldsfld || step.Code == OpCodes.Stsfld || step.Code == OpCodes.Ldsflda)
            .Select(step => (step.Code, Field: (FieldInfo)Instruction.MemberOf(step.Operand, method))).ToList();
        var filled = code.Where(step => step.Code.OperandType == OperandType.InlineMethod && statics.Count > 0)
            .Select(step => Instruction.MemberOf(step.Operand, method))
            .Where(called => _fillers.Contains(called.Name)).Select(called => called.DeclaringType);
        return statics.Where(use => use.Code != OpCodes.Ldsfld && !use.Field.IsInitOnly || filled.Contains(use.Field.FieldType))
            .Select(use => use.Field);
    }

    /// <summary>It keeps the delegates of lambdas in static fields.</summary>
    private static bool IsTheCompilers(FieldInfo field) => field.DeclaringType!.Name.StartsWith('<');

    private static Type Outermost(Type type) =>
        type.DeclaringType is { } outer ? Outermost(outer) : type.IsGenericType ? type.GetGenericTypeDefinition() : type;
}
