using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>
/// Tracks how compiled code passes values on unchanged, through arguments, variables, fields and getters. Thus a literal is
/// recognized as a text key even if it reaches <see cref="Language"/> through a helper method or a field. The same holds for
/// members that templates set.
/// </summary>
public sealed class TextFlow
{
    // This property is ignored, since all kinds of objects share it: otherwise the name of a mesh could be taken for that of a
    // clip.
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

    /// <summary>Returns the given holders and all holders whose values may be assigned to them.</summary>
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
