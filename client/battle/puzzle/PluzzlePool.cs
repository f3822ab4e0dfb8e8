using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

namespace Hot_Project;

/// <summary>Pools copies of templates for scripts. Unused copies are children of the inactive pool object.</summary>
public class PluzzlePool
{
    private static PluzzlePool? _instance;

    private readonly Dictionary<string, Stack<SceneObject>> m_pool = [];
    private readonly Dictionary<string, SceneObject> m_templates = [];

    /// <summary>All copies that the pool has created, with the paths of their templates.</summary>
    private readonly Dictionary<SceneObject, string> m_record = [];

    private PluzzlePool() => transform = new SceneObject("PoolManager", active: false).Transform;

    public static PluzzlePool instance => _instance ??= new PluzzlePool();

    public Transform transform { get; }

    public static PluzzlePool SingleTon() => instance;

    public static void ResetStatic() => _instance = null;

    /// <summary>Returns a copy, which is still a child of the pool object; null if there is no such template.</summary>
    public SceneObject? Spawn(string path)
    {
        if (m_pool.TryGetValue(path, out var free))
            while (free.TryPop(out var known))
                if (known != null) return known;

        if (!m_templates.TryGetValue(path, out var template))
        {
            if (ResourceFacade.instance.LoadTemplate(path, true) is not { } loaded) return null;
            m_templates[path] = template = loaded;
        }
        var made = EngineObject.Copy(template, transform);
        m_record[made] = path;
        return made;
    }

    public void UnSpawn(SceneObject? made)
    {
        if (made == null) return;
        if (!m_record.TryGetValue(made, out string? path))
        {
            made.Destroy();
            return;
        }
        if (!m_pool.TryGetValue(path, out var free)) m_pool[path] = free = [];
        free.Push(made);
        made.Transform.SetParent(transform, keepWorldPlacement: false);
    }

    /// <summary>Destroys all copies that the pool has created, including those in use.</summary>
    public void ClearRes()
    {
        foreach (var made in m_record.Keys)
            if (made != null) made.Destroy();
        foreach (string path in m_templates.Keys) ResourceFacade.instance.UnloadPrewarmedTemplate(path);
        m_pool.Clear();
        m_templates.Clear();
        m_record.Clear();
    }
}
