using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A button of two lines whose icon is an item from any of the icon atlases.</summary>
public class ComButtonItemSkin : ComButton2LineIconSkin
{
    private MultipleAtlasSpriteWrapper? _iconWrapper;

    public ComButtonItemSkin(SceneObject viewObj) : base(viewObj)
    {
        string[] atlases = [AtlasNameConst.ICON01, AtlasNameConst.ICON02, AtlasNameConst.ICON03, AtlasNameConst.ICON04];
        if (icon != null) _iconWrapper = new MultipleAtlasSpriteWrapper(icon, atlases);
    }

    public override void SetIcon(string spriteName) => _iconWrapper?.spriteName = spriteName;

    public override void Dispose()
    {
        _iconWrapper?.Dispose();
        _iconWrapper = null;
        base.Dispose();
    }
}
