using Cinderhold;
using Cinderhold.Engine;

namespace GameBase;

/// <summary>A template with the number of copies to create in advance.</summary>
public class ObjectPoolTarget : DataAsset
{
    public SceneObject? template;
    public int preallocateAmount;

    public SceneObject? Template => template;

    public int PreallocateAmount => preallocateAmount;
}

/// <summary>The name of a pool that an asset refers to.</summary>
[Authored]
public class ObjectPoolLookupName
{
    public string? _name;
    public ObjectPoolTarget? _serilizableObject;

    public string? Name => _name;

    public ObjectPoolTarget? SerilizableObject => _serilizableObject;
}

/// <summary>A list of pools, edited by designers.</summary>
public class DataAssetObjectPool : DataAsset
{
    public ObjectPoolLookupName[] _serilizableObject = [];

    // The indexers read from all registered pools, not only from those of this asset.
    public ObjectPool this[int index] => ObjectPoolManager.Get(index);

    public ObjectPool? this[string name] => ObjectPoolManager.Get(name);

    public void Init() => Init(null, true);

    public void Init(Transform? mainParent) => Init(mainParent, true);

    public void Init(bool sortInSubParents) => Init(null, sortInSubParents);

    /// <param name="sortInSubParents">Whether each pool gets a parent object of its own for its copies.</param>
    public void Init(Transform? mainParent, bool sortInSubParents)
    {
        foreach (var entry in _serilizableObject)
        {
            var target = entry.SerilizableObject;
            if (target == null || target.Template == null)
            {
                D.error($"{Name}: the template in the target of an entry is missing. Please check the setup of this asset.");
                D.error($"Object pool {Name} was not initialized correctly!");
                return;
            }

            var lookupName = string.IsNullOrEmpty(entry.Name) ? target.Name : entry.Name;
            var holder = mainParent;
            if (sortInSubParents)
            {
                holder = new SceneObject(lookupName).Transform;
                holder.SetParent(mainParent);
            }

            ObjectPoolManager.AddObjectPool(lookupName, target.Template, holder, target.PreallocateAmount);
        }
    }
}
