using Cinderhold;

namespace ZMatch3Editor;

/// <summary>A row of a spawner. Its numbers are stored as the entered text.</summary>
public struct DropCfgItem(string name, ZElementName type, string weight = "0")
{
    public string name = name;
    public ZElementName type = type;
    public string weight = weight;
    public string MaxNum = "0";
    public string LimitNum = "0";
}
