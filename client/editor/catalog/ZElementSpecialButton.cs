namespace ZMatch3Editor;

/// <summary>The tools that mark a cell and put nothing into it.</summary>
public enum ZElementSpecialButton
{
    AddCreatePoint = 0,
    DeleteCreatePoint = 1,
    AddCollectPoint = 2,
    DeleteCollectPoint = 3,
}
