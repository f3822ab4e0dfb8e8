/*
 * Supplies the models that NpcMeta repeats for its zombie groups; a row with a null asset is left
 * out there.
 */
using Selvane.Config;

namespace Cinderhold;

/// <summary>A kind of zombie and its model.</summary>
public class ZombieMeta : MetaBase<ZombieMeta>
{
    public int type;
    public string? asset;

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        type = row.ReadInt("type");
        asset = row.ReadString("asset");
    }
}
