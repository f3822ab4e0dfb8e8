using Selvane.Config;

namespace Cinderhold;

/// <summary>An action in the story of a small puzzle battle: it plays a part of the timeline or an effect.</summary>
public class PuzzleMiniBehaviour_XQBMeta : MetaBase<PuzzleMiniBehaviour_XQBMeta>
{
    /// <summary>The ID as a number.</summary>
    public int sn;
    public int type;
    public string? param1;
    public string? param2;
    public string? sound;

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        sn = MetaNumber.ParseInt(id);
        type = row.ReadInt("type");
        param1 = row.ReadString("param1");
        param2 = row.ReadString("param2");
        sound = row.ReadString("sound");
    }
}
