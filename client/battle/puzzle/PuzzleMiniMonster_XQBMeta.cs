using Selvane.Config;

namespace Cinderhold;

/// <summary>The boss of a small puzzle battle, with its position and size on the screen.</summary>
public class PuzzleMiniMonster_XQBMeta : MetaBase<PuzzleMiniMonster_XQBMeta>
{
    /// <summary>The ID as a number.</summary>
    public int sn;
    public string? skeletonPath;
    public string? attackFx;
    public float scale;
    public int xPos;
    public int yPos;

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        sn = MetaNumber.ParseInt(id);
        skeletonPath = row.ReadString("skeletonPath");
        attackFx = row.ReadString("attackFx");
        scale = row.ReadFloat("scale");
        xPos = row.ReadInt("xPos");
        yPos = row.ReadInt("yPos");
    }
}
