namespace ZMatch3Editor;

/// <summary>The weights of plain cells and of the two kinds of marked cells, stored as the entered text.</summary>
public sealed class EditorItemBooster
{
    public string normalWeight = "1", special1Weight = "10", special2Weight = "0";
    public int selectedIndex;
}
