using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Threading.Tasks;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>
/// Reports texts, sprites, clips, sounds and skin parts that templates or literals in the code name, but that do not exist.
/// </summary>
public sealed class Names(Content content)
{
    private static readonly Assembly _scripts = Assembly.Load("Cinderhold.Scripts");

    // The code does not depend on the content folder, so it is analyzed once, in the background while the content is read.
    private static readonly Task<TextFlow> _flow =
        Task.Run(() => new TextFlow([typeof(Component).Assembly, typeof(ClientConfig).Assembly, _scripts]));

    private static readonly Task<Dictionary<NameKind, HashSet<Holder>>> _holders = Task.Run(async () =>
    {
        var flow = await _flow;
        return NameKind.All.ToDictionary(kind => kind, kind => flow.Reaching(kind.LookedUpBy));
    });

    private readonly Lazy<Dictionary<NameKind, HashSet<string>>> _known =
        new(() => NameKind.All.ToDictionary(kind => kind, kind => kind.NamesIn(content).Append("").ToHashSet(kind.Comparer)));

    /// <summary>Checks the value of a member in a template or data asset, which is a name or a list of names.</summary>
    public IEnumerable<Fault> FaultsOf(AuthoredMember member, Node value) =>
        from name in value.Items.Prepend(value)
        where name.Kind == NodeKind.Text
        from kind in NameKind.All
        where _holders.Result[kind].Contains(Holder.Authored(member.Info)) && !_known.Value[kind].Contains(name.Text)
        select name.Fault($"there is no {kind.Word} '{name.Text}'");

    public IEnumerable<string> FaultsOfCode() => FaultsOfLiterals().Concat(new ScreenParts(content, _flow.Result, _scripts).Faults());

    private IEnumerable<string> FaultsOfLiterals() =>
        from kind in NameKind.All
        from holder in _holders.Result[kind]
        where holder.Kind is HolderKind.Literal or HolderKind.Beginning
        let name = holder.Module.ResolveString(holder.Number)
        let isWhole = holder.Kind == HolderKind.Literal
        where isWhole ? !_known.Value[kind].Contains(name)
            : !_known.Value[kind].Any(known => known.StartsWith(name, StringComparison.OrdinalIgnoreCase))
        let method = holder.Module.ResolveMethod(holder.Member)!
        let fault = $"{method.DeclaringType}.{method.Name}: there is no {kind.Word} '{name}{(isWhole ? "" : "...")}'"
        orderby fault
        select fault;
}
