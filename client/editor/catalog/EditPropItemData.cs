namespace ZMatch3Editor;

/// <summary>A booster that a trial may begin with.</summary>
public sealed class EditPropItemData(string propName, string itemId, bool selected)
{
    public string PropName = propName;
    public string ItemId = itemId;
    public bool Selected = selected;
}
