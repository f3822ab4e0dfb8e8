using System;
using System.Linq;
using System.Reflection;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>Checks that the methods that a template connects to events exist.</summary>
public static class EventsNameMethods
{
    public static Fault? Check(Node record, TemplateParts parts)
    {
        // The record is written as an object or as a list of its members.
        var (target, method) = record.Kind == NodeKind.Object ? (record["target"], record["methodName"])
            : (record.Items.ElementAtOrDefault(0), record.Items.ElementAtOrDefault(1));
        if (target is not { Kind: NodeKind.Text, Text: not "" } || method is not { Kind: NodeKind.Text }) return null;
        if (parts.FindClass(typeof(Component), target) is not { } type) return null;
        if (type.IsDefined(typeof(NotWiredAttribute), inherit: true)) return method.Fault($"{type.Name} writes files, so no template may call it");
        for (var owner = type; owner != null; owner = owner.BaseType)
            if (owner.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Any(m => m.Name == method.Text && m.GetParameters().Length <= 1)) return null;
        return method.Fault($"{type.Name} has no method '{method.Text}' to call");
    }
}
