using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Reflection.Emit;
using Cinderhold.Packer;

namespace Cinderhold.Tests.Shell;

/// <summary>Analyzes the compiled code to find the client's classes whose static fields change while the game runs.</summary>
internal static class StaticState
{
    private static readonly Assembly _client = typeof(MainReloadManager).Assembly;
    private static readonly string[] _fillers =
        ["Add", "AddRange", "AddLast", "TryAdd", "GetOrAdd", "Insert", "Enqueue", "Push", "set_Item"];

    /// <summary>Returns the names of these fields for each class. Those of nested classes count for the outer one.</summary>
    public static ILookup<Type, string> Owners()
    {
        var changed = new[] { _client, typeof(ClientStateManager).Assembly }.SelectMany(Instruction.MethodsOf).SelectMany(ChangedBy);
        var singletons = _client.GetTypes()
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => field.IsInitOnly && field.FieldType == Outermost(field.DeclaringType!) && !field.FieldType.IsValueType);
        var fields = changed.Concat(singletons).Where(field => field.Module == _client.ManifestModule && !IsTheCompilers(field))
            .Select(field => (Owner: Outermost(field.DeclaringType!), field.Name)).ToList();

        // A class that derives from a generic one, such as a singleton, has its own copy of the generic class's static fields.
        var inherited =
            from type in _client.GetTypes()
            where type.BaseType is { IsGenericType: true } && !type.IsGenericType
            join field in fields on type.BaseType!.GetGenericTypeDefinition() equals field.Owner
            select (Owner: type, field.Name);
        return fields.Concat(inherited).Distinct().ToLookup(field => field.Owner, field => field.Name);
    }

    /// <summary>Returns the static fields that a method assigns or passes by reference, and those whose collections it fills.</summary>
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

    /// <summary>Returns whether the compiler created a field, which it does to store the delegates of lambdas.</summary>
    private static bool IsTheCompilers(FieldInfo field) => field.DeclaringType!.Name.StartsWith('<');

    private static Type Outermost(Type type) =>
        type.DeclaringType is { } outer ? Outermost(outer) : type.IsGenericType ? type.GetGenericTypeDefinition() : type;
}
