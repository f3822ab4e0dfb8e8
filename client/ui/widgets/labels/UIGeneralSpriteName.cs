using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sets the two sprites of a control with two states by the names in the template.</summary>
public class UIGeneralSpriteName : Component
{
    public string? UnSelect_Name, Select_Name;
    public SpriteWidget? spriteSelect, spriteUnselect;

    public string? SelectName => Select_Name;
    public string? UnSelectName => UnSelect_Name;

    private void OnFirstFrame()
    {
        if (!string.IsNullOrEmpty(UnSelect_Name)) spriteUnselect.Show(UnSelect_Name);
        if (!string.IsNullOrEmpty(Select_Name)) spriteSelect.Show(Select_Name);
    }
}
