using Selvane.Config;

namespace Cinderhold;

/// <summary>The assets by which a template is drawn in a crowd and by itself.</summary>
public class GIRTemplateConvertMeta : MetaBase<GIRTemplateConvertMeta>
{
    public string? templateName;
    public string? gIRPath;
    public string? cSRPath;

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        templateName = row.ReadString("prefabName");
        gIRPath = row.ReadString("gIRPath");
        cSRPath = row.ReadString("cSRPath");
    }
}
