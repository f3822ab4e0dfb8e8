using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework.Resources;

namespace Cinderhold;

/// <summary>Pools the effects and figures of the puzzle board that consists of widgets.</summary>
public class PuzzleParticePool
{
    private static PuzzleParticePool? _instance;

    private readonly Dictionary<string, SceneObject> m_TemplateMap = [];
    private readonly Dictionary<string, Queue<ParticlePoolItem>> m_PoolMap = [];
    private readonly Dictionary<ParticlePoolItem, string> m_AlloctedMap = [];
    private SceneObject? m_Root;

    public static PuzzleParticePool Instance => _instance ??= new PuzzleParticePool();

    private Transform? Root => m_Root != null ? m_Root.Transform : null;

    public static void ResetStatic() => _instance = null;

    // Only the path and the offset are used. The caller sets the position and the order of the effect.
    public static ParticlePoolItem GetPoolObject(string path, Vector3 position = default, bool is_UI = true, bool isShow = true,
        int prenum = 1, bool audoVisible = true, int orderlayer = 0, List<EngineObject>? assetsObj = null, bool offset = false) =>
        Instance.Get($"Effects/Templates/Puzzle/{path}", offset, 1);

    public static void AddPoolObject(string path, Vector3 position = default, bool is_UI = true, bool isShow = true,
        int prenum = 1, bool audoVisible = true, int orderlayer = 0, List<EngineObject>? assetsObj = null, bool offset = false) =>
        GetPoolObject(path, offset: offset);

    public static ParticlePoolItem GetPoolSkeletonObject(string name, Vector3 position = default, bool isShow = true, int orderlayer = 0,
        int prenum = 1) => Instance.Get("Templates/Skeleton/" + name, false, 1);

    public static void UnSpawn(ParticlePoolItem? item) => Instance.Recyle(item);
    public static void UnSpawn(bool pool, ParticlePoolItem? item) => Instance.Recyle(item);
    public static void UnSpawn(bool isPool, ParticlePoolItem? item, float delayTime, bool force) => Instance.Recyle(item);

    /// <param name="root">The parent of all items.</param>
    public void Init(SceneObject root) => m_Root = root;

    /// <summary>Returns an effect that is already playing. If it does not loop, it returns to the pool automatically.</summary>
    public ParticlePoolItem Get(string path, bool offset, int prenum)
    {
        var item = DoGet(path, prenum);
        if (item.NPW_comp == null)
        {
            item.NPW_comp = item.Obj.AddComponent<UiBattleParticleWidget>();
            item.NPW_comp.PPI = item;
            item.NPW_comp.SetParticleEmitters();
        }
        item.NPW_comp.Offset = offset;
        m_AlloctedMap[item] = path;
        item.SetActive(true);
        item.transform.LocalScale = Vector3.One;
        return item;
    }

    /// <summary>Returns an unused item or a new one. If there is no template for the path, the item has an empty object.</summary>
    public ParticlePoolItem DoGet(string path, int prenum)
    {
        if (m_PoolMap.TryGetValue(path, out var free) && free.TryDequeue(out var known) && known.Obj != null) return known;
        if (!m_TemplateMap.TryGetValue(path, out var template) || template == null)
            m_TemplateMap[path] = template =
                ResourceFacade.instance.LoadObject(path, ResourceType.Template, "", true) as SceneObject ?? new SceneObject(path);

        var made = EngineObject.Copy(template, Root);
        var item = new ParticlePoolItem
        {
            Path = path,
            Obj = made,
            transform = made.Transform,
            PSR_comps = [.. made.GetComponentsInChildren<ParticleSystem>(includeInactive: true).Select(each => each.Enabled ? each : null)],
        };
        foreach (var child in made.Transform.Children)
        {
            var particles = child.GetComponent<ParticleSystem>();
            if (particles != null) item.PSS_comp[child.SceneObject.Name] = particles;
            if (child.GetComponent<ParMove>() is not { } mover) continue;
            mover.par = particles;
            item.PM_comp[child.SceneObject.Name] = mover;
        }
        return item;
    }

    /// <summary>Returns an item to the pool. An item that is not in use is destroyed.</summary>
    public void Recyle(ParticlePoolItem? item)
    {
        if (item == null) return;
        if (!m_AlloctedMap.Remove(item, out string? path))
        {
            if (item.Obj != null) item.Obj.Destroy();
            item.NPW_comp = null;
            return;
        }
        if (item.Obj == null) return;
        if (!m_PoolMap.TryGetValue(path, out var free)) m_PoolMap[path] = free = [];
        free.Enqueue(item);
        item.SetActive(false);
        MoveHome(item);
    }

    /// <summary>Moves the unused items to the root object. Nothing is destroyed.</summary>
    public void Dispose()
    {
        foreach (var free in m_PoolMap.Values)
            foreach (var item in free)
                if (item.Obj != null) MoveHome(item);
    }

    private void MoveHome(ParticlePoolItem item)
    {
        if (item.transform.Parent != Root) item.transform.SetParent(Root, keepWorldPlacement: true);
    }
}
