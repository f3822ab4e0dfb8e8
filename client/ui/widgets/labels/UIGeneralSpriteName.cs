using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Gives the two sprites of a control with two states the names that the template holds.</summary>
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
