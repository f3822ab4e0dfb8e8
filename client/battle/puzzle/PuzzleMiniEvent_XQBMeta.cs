using Selvane.Config;

namespace Cinderhold;

/// <summary>An event in a small puzzle battle that continues the story.</summary>
public class PuzzleMiniEvent_XQBMeta : MetaBase<PuzzleMiniEvent_XQBMeta>
{
    /// <summary>The ID as a number.</summary>
    public int sn;
    public int type;
    public string? param1;
    public string? param2;
    public int[] behaviourList = [];

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        sn = MetaNumber.ParseInt(id);
        type = row.ReadInt("type");
        param1 = row.ReadString("param1");
        param2 = row.ReadString("param2");
        behaviourList = CommonUtil.StrToIntOneArr(row.ReadString("behaviourList"));
    }
}
