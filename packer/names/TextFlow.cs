using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>
/// Knows how compiled code hands values on unchanged: through arguments, variables, fields and getters. So a literal is known
/// to be a text key even if it reaches <see cref="Language"/> through a helper or a field, and so is a member of a template.
/// </summary>
public sealed class TextFlow
{
    // Objects of all kinds share this one property: through it, the name of a mesh would pass for that of a clip.
    private static readonly Holder _objectName = Holder.Value(typeof(EngineObject).GetProperty(nameof(EngineObject.Name))!.GetMethod!);

    private readonly Dictionary<Holder, List<Holder>> _sources = [];

    public TextFlow(IEnumerable<Assembly> assemblies)
    {
        foreach (var assembly in assemblies)
        {
            var resolved = new Dictionary<int, MemberInfo>();
            foreach (var method in Instruction.MethodsOf(assembly)) new MethodReader(method, this, resolved).Read();
        }
    }

    /// <summary>These holders, and all whose value may get into one of them.</summary>
    public HashSet<Holder> Reaching(IEnumerable<Holder> ends)
    {
        var found = ends.ToHashSet();
        for (var open = new Stack<Holder>(found); open.TryPop(out var holder);)
            foreach (var source in (_sources.GetValueOrDefault(holder) ?? []).Where(found.Add)) open.Push(source);
        return found;
    }

    internal void Add(Holder[] from, Holder to)
    {
        if (from.Length == 0 || to == _objectName) return;
        if (!_sources.TryGetValue(to, out var sources)) _sources[to] = sources = [];
        sources.AddRange(from);
    }
}
