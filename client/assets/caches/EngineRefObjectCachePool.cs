using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Caches objects of one kind by name. An object without users is kept for a while, in case it is needed again.</summary>
public class EngineRefObjectCachePool : IDisposable
{
    private readonly Dictionary<string, EngineRefCacheObject> _assetDic = new(200);
    private readonly Dictionary<int, EngineRefCacheObject> _indexDic = new(200);
    private readonly Dictionary<string, EngineRefCacheObject> _recycleDic = new(200);
    private readonly Queue<string> nameQueue = new(100);

    /// <summary>Adds an object. If the name is taken, the existing object gets another user instead.</summary>
    public void Cache(EngineObject obj, string name, float life, EngineRefCacheObject.DestroyDelegate? destroyCallback)
    {
        if (_assetDic.TryGetValue(name, out var known))
        {
            known.referCount++;
            return;
        }
        if (_indexDic.ContainsKey(obj.Id)) return;
        _assetDic[name] = _indexDic[obj.Id] = new(name, obj, life, destroyCallback);
    }

    public EngineObject? Retrieve(string name)
    {
        if (_assetDic.TryGetValue(name, out var live)) live.referCount++;
        else
        {
            if (!_recycleDic.Remove(name, out live)) return null;
            _assetDic[name] = live;
            _indexDic.TryAdd(live.id, live);
            live.remainingLife = live.life;
            live.referCount = 1;
        }
        return live.obj as EngineObject;
    }

    public void Release(EngineObject obj)
    {
        if (!_indexDic.TryGetValue(obj.Id, out var record)) return;
        // Without a lifetime, the object is kept for good.
        if (--record.referCount > 0 || record.life <= 0) return;
        _recycleDic.TryAdd(record.objName, record);
        _assetDic.Remove(record.objName);
        _indexDic.Remove(record.id);
    }

    public void Tick(float deltaTime)
    {
        nameQueue.Clear();
        foreach (var (name, record) in _recycleDic)
        {
            record.remainingLife -= deltaTime;
            if (record.remainingLife <= 0) nameQueue.Enqueue(name);
        }
        while (nameQueue.TryDequeue(out string? name))
            if (_recycleDic.Remove(name, out var record)) record.Destroy();
    }

    public void Dispose()
    {
        EngineRefCacheObject[] all = [.. _recycleDic.Values, .. _assetDic.Values];
        _recycleDic.Clear();
        _assetDic.Clear();
        _indexDic.Clear();
        foreach (var record in all) record.Destroy();
        GC.SuppressFinalize(this);
    }
}
