using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;
using Cinderhold.Interpreter;

namespace Cinderhold.Tests.ScriptBridge;

/// <summary>
/// Lists every type and member that scripts can use, one per line, with a file for each binding list. The files are checked in, so
/// that a new member of a completely bound type shows up in a diff.
/// </summary>
internal static class ReachableListing
{
    public static string Folder => Repository.PathOf("tests/scriptbridge/reachable");

    /// <summary>Returns the lines of each file by its name.</summary>
    public static Dictionary<string, string[]> Make() => Find().GroupBy(type => type.List).ToDictionary(list => list.Key + ".txt", list =>
        list.SelectMany(type => type.Members.Where(member => member is not FieldInfo { IsLiteral: true })
                .Select(member => $"{type.Type.FullName}: {member.Name}{ParametersOf(member)}").Prepend(type.Type.FullName!))
            .Distinct().Order(StringComparer.Ordinal).ToArray());

    /// <summary>Returns each type that scripts can use, with the first list that mentions it. Inherited members are left out where
    /// they are found with the type that declares them.</summary>
    public static IEnumerable<(string List, Type Type, MemberInfo[] Members)> Find()
    {
        using var domain = new ScriptDomain();
        var bindings = domain.Bindings;
        var library = bindings.Types.ToList();
        var lists = CLRBindings.AllowIn(bindings).Select(list => (list.Name, list.Types)).Prepend((Name: "ClassLibrary", Types: library));
        var named = bindings.Types.ToHashSet();
        var left = named.ToHashSet();
        foreach (var (list, types) in lists)
            foreach (var type in types.Where(left.Remove))
            {
                var members = bindings.MembersOf(type).Where(member => member.DeclaringType == type || !IsFoundWithItsOwnType(member));
                yield return (list, type, type.IsEnum ? [] : [.. members]);
            }

        bool IsFoundWithItsOwnType(MemberInfo member)
        {
            var owner = member.DeclaringType!.IsGenericType ? member.DeclaringType.GetGenericTypeDefinition() : member.DeclaringType;
            return named.Contains(owner) && bindings.Allows(owner, member);
        }
    }

    /// <summary>Writes the files, and prints what the game's scripts use in addition.</summary>
    /// <returns>1 if the scripts use something that is not bound, otherwise 0.</returns>
    public static int Write()
    {
        Directory.CreateDirectory(Folder);
        foreach (var file in Directory.GetFiles(Folder)) File.Delete(file);
        foreach (var (file, lines) in Make()) File.WriteAllLines(Path.Combine(Folder, file), lines);
        foreach (var type in GameScriptsTests.Unnamed())
            Console.Error.WriteLine($"{type} is taken or given by a bound member: it wants a line in a binding list");
        try
        {
            GameScriptsTests.LoadScripts().Dispose();
            return 0;
        }
        catch (ScriptException refusal)
        {
            Console.Error.WriteLine(refusal.Message);
            return 1;
        }
    }

    private static string ParametersOf(MemberInfo member) =>
        member is MethodBase method
            ? $"({string.Join(", ", method.GetParameters().Select(parameter => NameOf(parameter.ParameterType)))})"
            : "";

    private static string NameOf(Type type) =>
        type.IsGenericType ? $"{type.Name.Split('`')[0]}<{string.Join(", ", type.GetGenericArguments().Select(NameOf))}>" : type.Name;
}
