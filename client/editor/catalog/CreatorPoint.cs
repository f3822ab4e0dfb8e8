/*
 * Holds the drop rows of a spawner together with its type and caption.
 */
using Cinderhold;

namespace ZMatch3Editor;

/// <summary>A spawner in the editor.</summary>
public sealed class CreatorPoint(DropCfgItem[] cfg, CreatorType type)
{
    public DropCfgItem[] cfg = cfg;
    public CreatorType type = type;
    /// <summary>
    /// Computed once at construction, so a later change of type does not update it.
    /// </summary>
    public string name = GetName(type);

    public static string GetName(CreatorType type) => type switch
    {
        CreatorType.Default => "生成点",
        CreatorType.Special => "特殊生成点",
        _ => "未知生成点",
    };
}
