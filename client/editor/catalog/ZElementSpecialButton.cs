namespace ZMatch3Editor;

/// <summary>The tools that mark a cell without placing an element in it.</summary>
public enum ZElementSpecialButton
{
    AddCreatePoint = 0,
    DeleteCreatePoint = 1,
    AddCollectPoint = 2,
    DeleteCollectPoint = 3,
}
