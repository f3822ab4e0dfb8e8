using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A tab with an icon, which is dark while the tab is selected.</summary>
public class ComTabIconSkin(SceneObject viewObj) : ComTabSkin(viewObj)
{
    public readonly SpriteWidget? icon = viewObj.Part<SpriteWidget>("icon", 4);

    public override bool Select
    {
        set
        {
            base.Select = value;
            icon!.color = value ? new Color(0.24f, 0.16f, 0.06f) : new Color(0.76f, 0.67f, 0.5f);
        }
    }

    public void SetIcon(string spriteName) => icon.Show(spriteName);
}
