/*
 * Reuses menu items so that opening a menu need not build them anew. Spawn picks a queue by the
 * data's type, takes an idle item or has the factory make one, and binds the data to it; Recycle
 * returns the item to the queue of the item's own type. Queues hold idle items only, so items in
 * use are known just to their users. Set the anchor before the first pool is made, because a pool
 * keeps the anchor it was constructed with.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Pools the items of closed menus by their type.</summary>
public class PopupMenuItemPoolFacade
{
    private static PopupMenuItemPoolFacade? _instance;

    private Transform? _poolAnchor;
    private readonly Dictionary<int, PopupMenuItemPool> pools = [];

    public static PopupMenuItemPoolFacade instance => _instance ??= new PopupMenuItemPoolFacade();

    public static void ResetStatic() => _instance = null;

    /// <summary>Sets the parent of idle items.</summary>
    public void SetPoolAnchor(Transform? poolAnchor) => _poolAnchor = poolAnchor;

    /// <summary>Creates items before the first menu needs them. Does nothing if this was already done for the type.</summary>
    public void PreWarmPool(int type, IPopupMenuItemFactory factory, int preWarmCount)
    {
        if (!pools.ContainsKey(type)) pools.Add(type, new PopupMenuItemPool(factory, _poolAnchor, preWarmCount));
    }

    public IPopupMenuItem Spawn(IPopupMenuItemData itemData)
    {
        // The first data of a type supplies the factory for its pool; later data of that type is
        // served by the same factory.
        if (!pools.TryGetValue(itemData.type, out var pool)) pools.Add(itemData.type, pool = new PopupMenuItemPool(itemData.factory, _poolAnchor, 0));
        var item = pool.Spawn();
        (item.data, item.interactive) = (itemData, itemData.interactive);
        return item;
    }

    public void Recycle(IPopupMenuItem item)
    {
        if (pools.TryGetValue(item.type, out var pool)) pool.Recycle(item);
        else Log.Error("Item not registered! " + item.type);
    }

    public void Dispose()
    {
        foreach (var pool in pools.Values) pool.Clear();
        pools.Clear();
    }

    /// <summary>The idle items of one type.</summary>
    public class PopupMenuItemPool
    {
        private readonly IPopupMenuItemFactory _factory;
        private readonly Queue<IPopupMenuItem> _availableItemQueue = new(1);
        private readonly Transform? _poolAnchor;

        public PopupMenuItemPool(IPopupMenuItemFactory factory, Transform? poolAnchor, int preWarmCount)
        {
            (_factory, _poolAnchor) = (factory, poolAnchor);
            // Allocate already puts the item in the queue, so the loop only has to hide it and
            // reset its transform under the anchor.
            for (int i = 0; i < preWarmCount; i++)
            {
                var root = Allocate().gameObject!;
                root.SetActive(false);
                CommonUtil.ResetTransform(root.Transform);
            }
        }

        public IPopupMenuItem Allocate()
        {
            var item = _factory.CreateMenuItem();
            item.gameObject!.Transform.SetParent(_poolAnchor);
            // The returned item is also queued. Spawn relies on this: it fills an empty queue here
            // and then dequeues as usual.
            _availableItemQueue.Enqueue(item);
            return item;
        }

        public IPopupMenuItem Spawn()
        {
            if (_availableItemQueue.Count == 0) Allocate();
            var item = _availableItemQueue.Dequeue();
            item.gameObject!.SetActive(true);
            return item;
        }

        public void Recycle(IPopupMenuItem item)
        {
            item.gameObject!.SetActive(false);
            item.gameObject.Transform.SetParent(_poolAnchor);
            // The item goes to the back, so the one that has been idle longest is used next.
            _availableItemQueue.Enqueue(item);
        }

        public void Clear()
        {
            while (_availableItemQueue.TryDequeue(out var item)) _factory.DestroyMenuItem(item);
        }
    }
}
