using Selvane.Config;

namespace Cinderhold;

/// <summary>A bubble that the chat shows for an event, and the place that a click on it opens.</summary>
public class ChannelPush_XQBMeta : MetaBase<ChannelPush_XQBMeta>
{
    /// <summary>The id as a number.</summary>
    public int sn;
    public int bubbleType;
    public int type;
    public int parameter;
    public int head;
    public int range;
    public int behavior;
    public string? des;
    public string? jump;

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        sn = MetaNumber.ParseInt(id);
        bubbleType = row.ReadInt("bubbleType");
        type = row.ReadInt("type");
        parameter = row.ReadInt("parameter");
        head = row.ReadInt("head");
        range = row.ReadInt("range");
        behavior = row.ReadInt("behavior");
        des = row.ReadString("des");
        jump = row.ReadString("jump");
    }
}
