using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework.Map;

/// <summary>The class whose method the map calls by name.</summary>
public static class CallHelper
{
    public static void Invoke_IL_Type_1_Visible(List<QuadtreeNode> nodes)
    {
    }
}

/// <summary>Script classes derived from each of the map's native base classes.</summary>
public static class Maps
{
    public static List<string> Log = null!;

    public static void Fill(List<string> log)
    {
        Log = log;
        MapContents.instance.AddContents(new Quarry());
        MapManager.instance.AddPool(MapObjectDisplayType.MOUNTAIN, new BoulderPool());
        foreach (bool isBroken in new[] { true, false })
        {
            var boulder = new Boulder { IsBroken = isBroken, width = 1, height = 1, position = new Vector2(isBroken ? 500 : 5, 5) };
            boulder._display.type = (byte)MapObjectDisplayType.MOUNTAIN;
        }
    }

    public static MapEntity NewPebble() => new Pebble();
    public static MapEntity NewRoundPebble() => new RoundPebble();
    public static MapElement NewBoulder() => new Boulder();
    public static MapEntityPool NewEmptyPool() => new EmptyPool();
}

public class Boulder : MapElement
{
    public bool IsBroken;

    public override int index => 77;

    public override void OnAsynUpdate()
    {
        if (IsBroken) throw new InvalidOperationException("cracked");
    }
}

public class Quarry : IMapContent
{
    // The field is initialized when native code first calls the script, which must not change the arguments of that call.
    private static readonly string _word = string.Concat("view", "port", " ");

    public void UpdateViewport(RectInt viewport, float distance, int lod) => Maps.Log.Add(_word + viewport.Width);
    public void Clear() => Maps.Log.Add("clear");
}

public class BoulderPool : MapEntityPool
{
    public override MapEntity Create() => new BoulderEntity();
}

public class EmptyPool : BoulderPool
{
    public override int defaultCacheCount => 3;
    public override MapEntity Create() => null!;
}

public class BoulderEntity : MapLodEntity
{
    public BoulderEntity() => AddLod(new LodEntity(0, 3, new Grower()));

    public override void OnRecycle()
    {
        Maps.Log.Add("recycle");
        base.OnRecycle();
    }

    public override void UpdateOnLodChange(int oldLod, int newLod) => Maps.Log.Add("level " + newLod);
}

public class Grower : LodEntity.ITransformer
{
    public void OnReinitialize(Transform transform) => Maps.Log.Add("part");
    public void OnUpdate(Transform transform, float distance, int lod) => transform.LocalScale = new Vector3(distance);
    public void OnRecycle(Transform transform) => Maps.Log.Add("part recycled");
}

public class Pebble : MapEntity
{
    private int _updates;

    public override Vector3 position => new(_updates, 0, 0);

    public override void OnUpdate()
    {
        if (++_updates == 1) throw new InvalidOperationException("the first time");
    }
}

public class RoundPebble : Pebble;
