namespace ZMatch3Editor;

/// <summary>A booster that can be used from the start of a test battle.</summary>
public sealed class EditPropItemData(string propName, string itemId, bool selected)
{
    public string PropName = propName;
    public string ItemId = itemId;
    public bool Selected = selected;
}
