using System;
using System.Collections.Generic;
using Selvane.Config;

namespace Cinderhold;

/// <summary>An object in the city that the player can work on: a tree, scrap, a zombie, or the sign that unlocks land.</summary>
public class EventtableMeta : MetaBase<EventtableMeta>
{
    public enum Type
    {
        None = 0,
        WoodRes = 1,
        IronRes = 2,
        WaterRes = 3,
        FarmRes = 4,
        Tree = 5,
        SmallIron = 6,
        Fruit = 7,
        WaterBottle = 8,
        FuelBottle = 9,
        WasteFuelFactory = 10,
        Package = 14,
        TravelBag = 15,
        Truck = 16,
        EventZombie = 99,
        UnlockSign = 100,
        Plunder = 201,
        Zombie = 2001,
        InnermapMonster = 3001,
    }

    public static readonly Random randomCache = new();

    /// <summary>The zombies among the events. The list grows with each parsing until a soft restart.</summary>
    public static readonly List<string> monsters = new(5);

    private string? _resourcesPerSecond;
    private int _produceSpeed = -1;

    public string? name;
    public int random;
    public int remove;
    public int size;
    public Type type;
    /// <summary>One of the models from the table, chosen at random when the table is parsed.</summary>
    public string? model;
    public float off_x_l;
    public float off_y_l;
    public float off_x_r;
    public float off_y_r;
    public string? buildId;
    public string? reward;
    public int resourcetype;
    public int resourceShow;
    public float workTime;
    public int action;
    public int resources;

    public static EventtableMeta? unlockSign { get; set; }

    /// <summary>The production per second: the amount of the first entry in "type|amount,type|amount"; -1 for none.</summary>
    public int produceSpeed
    {
        get
        {
            if (_produceSpeed == -1 && _resourcesPerSecond?.Split(',')[0].Split('|') is [_, var amount, ..] && MetaNumber.TryParse(amount, out int speed))
                _produceSpeed = speed;
            return _produceSpeed;
        }
    }

    public static void ResetStatic()
    {
        monsters.Clear();
        unlockSign = null;
    }

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        name = row.ReadString("name");
        random = row.ReadInt("random");
        remove = row.ReadInt("remove");
        size = row.ReadInt("size");
        type = (Type)row.ReadInt("type");
        model = PickModel(row.ReadString("model"));
        off_x_l = row.ReadFloat("off_x_l");
        off_y_l = row.ReadFloat("off_y_l");
        off_x_r = row.ReadFloat("off_x_r");
        off_y_r = row.ReadFloat("off_y_r");
        buildId = row.ReadString("buildId");
        reward = row.ReadString("reward");
        resourcetype = resourceShow = row.ReadInt("resourcetype");
        workTime = row.ReadFloat("workTime");
        _resourcesPerSecond = row.ReadString("ResourcesPerSecond");
        action = row.ReadInt("action");
        resources = row.ReadInt("resources", -1);

        if (type == Type.Zombie && model != null) monsters.Add(id);
        if (type == Type.UnlockSign) unlockSign = this;
    }

    private static string? PickModel(string? models)
    {
        string[] parts = CommonUtil.StrToStringOneArr(models);
        return parts.Length == 0 ? null : parts[randomCache.Next(parts.Length)];
    }
}
