using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Cinderhold.Packer;

/// <summary>
/// Reports parts that the scripts request from a skin that does not list them. The parts of a screen must be in the template that
/// its constructor names. Other classes, such as those for list items, receive their template from outside: the skin that lists most
/// of their parts must list all.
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
        var others = skins.SelectMany(template => SkinsBelow(template.Source, template.Root!)).ToList();
        foreach (var names in parts.Where(names => !screens.Exists(other => names.Key.IsAssignableFrom(other.Key))))
        {
            var own = others.Where(skin => names.Any(skin.Parts.Contains)).MaxBy(skin => names.Count(skin.Parts.Contains));
            string place = own == null ? "any skin" : $"the skin of {own.Source.File}";
            faults.AddRange(names.Except(own?.Parts ?? []).Select(part => $"{names.Key}: there is no part '{part}' in {place}"));
        }
        return faults.Distinct().Order(StringComparer.Ordinal);
    }

    private static IEnumerable<MethodBase> Methods(Type type, string name) => type.GetMethods().Where(method => method.Name == name);

    // Returns the class that contains the source code, since lambdas and iterators are compiled into nested classes.
    private static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    private static IEnumerable<string> PartsOf(Node node) =>
        from list in new[] { nameof(ScriptViewSkin.singlePropList), nameof(ScriptViewSkin.multiplePropList) }
        from entry in node[nameof(ScriptViewSkin)]?[list]?.Items ?? []
        select (entry["propName"] ?? entry.Items.FirstOrDefault())?.Text;

    private static IEnumerable<Skin> SkinsBelow(Source source, Node node) =>
        (node["children"]?.Items ?? []).SelectMany(child => SkinsBelow(source, child)).Prepend(new Skin(source, [.. PartsOf(node)]));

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

    private sealed record Skin(Source Source, HashSet<string> Parts);
}
