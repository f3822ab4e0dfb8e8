using Selvane.Config;

namespace Cinderhold;

/// <summary>What a template is drawn with in a crowd, and what when it stands alone.</summary>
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
