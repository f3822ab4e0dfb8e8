using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Cinderhold.Packer;

/// <summary>
/// Reports parts that the scripts request from a skin that does not list them. The parts of a screen must be in the template that
/// its constructor names. Other classes, such as those for list items, receive their template from outside, so their parts must be
/// in any skin.
/// </summary>
internal sealed class ScreenParts(Content content, TextFlow flow, Assembly scripts)
{
    public IEnumerable<string> Faults()
    {
        var screen = scripts.GetType("GameScreen", throwOnError: true)!;
        var constructors = screen.GetConstructors(BindingFlags.Instance | BindingFlags.NonPublic);
        var templates = LiteralsReaching([.. constructors, .. Methods(typeof(ZUIManager), nameof(ZUIManager.PushDialog))]);
        var parts = LiteralsReaching([
            .. Methods(typeof(ScriptViewSkin), nameof(ScriptViewSkin.GetSingleProperty)),
            .. Methods(typeof(ScriptViewSkin), nameof(ScriptViewSkin.GetMultipleProperty))]);
        var skins = content.Sources.Where(source => source.Kind is TemplateKind)
            .Select(source => (Source: source, Root: TryExpand(source))).Where(template => template.Root != null).ToList();
        var screens = templates.Where(names => names.Key.IsSubclassOf(screen)).ToList();

        var faults = new List<string>();
        foreach (var (type, name) in screens.SelectMany(names => names.Select(name => (names.Key, name))))
        {
            var (source, root) = skins.Find(template => template.Source.Path.EndsWith("/" + name, StringComparison.OrdinalIgnoreCase));
            if (root == null) faults.Add($"{type}: there is no template '{name}'");
            else
                faults.AddRange(parts.Where(names => names.Key.IsAssignableFrom(type)).SelectMany(names => names).Except(PartsOf(root))
                    .Select(part => $"{type}: there is no part '{part}' in the skin of {source.File}"));
        }
        var listed = skins.SelectMany(template => PartsBelow(template.Root!)).ToHashSet();
        faults.AddRange(
            from names in parts
            where !screens.Exists(other => names.Key.IsAssignableFrom(other.Key))
            from part in names.Except(listed)
            select $"{names.Key}: there is no part '{part}' in any skin");
        return faults.Distinct().Order(StringComparer.Ordinal);
    }

    private static IEnumerable<MethodBase> Methods(Type type, string name) => type.GetMethods().Where(method => method.Name == name);

    // Returns the class that contains the source code, since lambdas and iterators are compiled into nested classes.
    private static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    private static IEnumerable<string> PartsOf(Node node) =>
        from list in new[] { nameof(ScriptViewSkin.singlePropList), nameof(ScriptViewSkin.multiplePropList) }
        from entry in node[nameof(ScriptViewSkin)]?[list]?.Items ?? []
        select (entry["propName"] ?? entry.Items.FirstOrDefault())?.Text;

    private static IEnumerable<string> PartsBelow(Node node) => PartsOf(node).Concat((node["children"]?.Items ?? []).SelectMany(PartsBelow));

    /// <summary>
    /// Returns the literals in the scripts that may become the first argument of these instance methods, grouped by the class that
    /// contains them.
    /// </summary>
    private ILookup<Type, string> LiteralsReaching(MethodBase[] methods) =>
        flow.Reaching(methods.Select(method => Holder.Argument(method, 1)))
            .Where(holder => holder.Kind == HolderKind.Literal && holder.Module.Assembly == scripts)
            .ToLookup(
                holder => Outermost(holder.Module.ResolveMethod(holder.Member)!.DeclaringType!),
                holder => holder.Module.ResolveString(holder.Number));

    /// <summary>Returns the template with its base templates; null if it has a fault, which is reported when it is packed.</summary>
    private Node? TryExpand(Source template)
    {
        try
        {
            return Inheritance.Expand(content.Read(template), content);
        }
        catch (FaultException)
        {
            return null;
        }
    }
}
