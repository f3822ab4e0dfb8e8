using System.Collections.Generic;
using Selvane.Config;

namespace Cinderhold;

/// <summary>An attribute that buildings, heroes and technologies grant, with its description and the format of its value.</summary>
public class PropertyMeta : MetaBase<PropertyMeta>
{
    private static readonly Dictionary<int, PropertyMeta> _intMetaMap = [];

    public int intId { get; set; }
    public string? desc;
    public string? desc2;
    public bool isAll;
    public PropertyAddType addType;
    public PropertyShowType showType;
    public PropertySignType signType;
    public string? icon;

    /// <summary>-1 for an attribute that is shown as a loss, otherwise 1.</summary>
    public int signal;

    /// <summary>Unlike the look-up by text, this one logs an unknown id.</summary>
    public static new PropertyMeta? GetMeta(int intId)
    {
        if (_intMetaMap.TryGetValue(intId, out var meta)) return meta;
        OutputLogger.Error($"Meta [{nameof(PropertyMeta)}] does not have an id: {intId}");
        return null;
    }

    public static void ResetStatic() => _intMetaMap.Clear();

    public override void Reset() => _intMetaMap.Clear();

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        desc = Language.GetContent(row.ReadString("desc"));
        isAll = row.ReadInt("isAll") == 1;
        addType = (PropertyAddType)row.ReadInt("addType");
        showType = (PropertyShowType)row.ReadInt("showType");
        signType = (PropertySignType)row.ReadInt("signal");
        icon = row.ReadString("icon");
        desc2 = Language.GetContent(row.ReadString("desc2"));
        intId = MetaNumber.ParseInt(id);
        signal = signType == PropertySignType.Sub ? -1 : 1;
        _intMetaMap.Add(intId, this);
    }
}
