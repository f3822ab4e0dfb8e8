/*
 * Finds transitions in animator controllers that lead to a state, or test a parameter, that the
 * controller does not define. Run picks the data files whose "type" is AnimatorController, and
 * Check compares the names within each one. Files that TryRead gives no node for are passed over
 * here.
 */
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>Checks that the transitions of animator controllers use only existing states and parameters.</summary>
public sealed class ControllersLeadSomewhere : IContentCheck
{
    public IEnumerable<Fault> Run(Content content) =>
        from source in content.Sources
        where source.Kind is DataKind
        let controller = content.TryRead(source)
        where controller?["type"]?.Text == nameof(AnimatorController)
        from fault in Check(controller)
        select fault;

    private static IEnumerable<Fault> Check(Node controller)
    {
        var states = NamesIn(controller["states"]);
        // Transitions come from each state and from "fromAnyState", so both sorts are checked in
        // the same way.
        var parameters = NamesIn(controller["parameters"]);
        var transitions = (controller["states"]?.Items ?? []).Select(state => state["transitions"])
            .Append(controller["fromAnyState"]).SelectMany(list => list?.Items ?? []).ToList();
        // A transition without "to" and a condition without "parameter" are not reported. Names
        // must match exactly, including case.
        return transitions.Select(transition => transition["to"]).Where(to => to != null && !states.Contains(to.Text))
            .Select(to => to!.Fault($"there is no state '{to.Text}'"))
            .Concat(transitions.SelectMany(transition => transition["when"]?.Items ?? []).Select(condition => condition["parameter"])
                .Where(name => name != null && !parameters.Contains(name.Text)).Select(name => name!.Fault($"there is no parameter '{name.Text}'")));
    }

    private static HashSet<string> NamesIn(Node? list) => (list?.Items ?? []).Select(item => item["name"]?.Text ?? "").ToHashSet();
}
