using System.Collections.Generic;

namespace ZAD.Framework.Resources;

/// <summary>
/// Finds all bundles that each bundle needs, directly or indirectly, by a depth-first search. Finished lists are reused, since
/// there may be ten thousand bundles. Circular references are handled.
/// </summary>
internal sealed class DependenceWalk(Dictionary<string, AssetBundleManager.AssetBundleInfo> bundles)
{
    private readonly HashSet<AssetBundleManager.AssetBundleInfo> _flat = [];
    private readonly HashSet<string> _seen = new(bundles.Comparer);
    private readonly Stack<(List<string> Needs, int At)> _open = new();

    public void FlattenAll()
    {
        foreach (var bundle in bundles.Values)
        {
            bundle.dependence = bundle.dependence.Count == 0 ? bundle.dependence : Flatten(bundle);
            _flat.Add(bundle);
        }
    }

    private List<string> Flatten(AssetBundleManager.AssetBundleInfo bundle)
    {
        var all = new List<string>();
        _seen.Clear();
        _seen.Add(bundle.id);
        // An explicit stack, since the list may come from a server, and a very long chain would overflow the thread's stack.
        _open.Push((bundle.dependence, 0));
        while (_open.TryPop(out var walk))
        {
            if (walk.At == walk.Needs.Count) continue;
            _open.Push((walk.Needs, walk.At + 1));
            string need = walk.Needs[walk.At];
            if (!_seen.Add(need)) continue;
            all.Add(need);
            if (!bundles.TryGetValue(need, out var needed) || needed.dependence.Count == 0) continue;
            if (!_flat.Contains(needed)) _open.Push((needed.dependence, 0));
            else
                foreach (string further in needed.dependence)
                    if (_seen.Add(further)) all.Add(further);
        }
        return all;
    }
}
