using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The icon of a weapon that the sender of a message owns.</summary>
public class ChatStrategicWeaponItemRenderer : BaseScriptItemRendererView
{
    private const int None = -1;

    private int _data = None, lastIndex;
    private SpriteWidget icon = null!;

    public override object? data
    {
        get => _data;
        set
        {
            if (value is not int weapon || weapon == None) return;
            _data = weapon;
            if (weapon == lastIndex) return;
            lastIndex = weapon;
            Refresh();
        }
    }

    public override void Replace(SceneObject viewObj)
    {
        base.Replace(viewObj);
        icon = _viewSkin.Part<SpriteWidget>("icon");
    }

    public override void Refresh()
    {
        viewObject!.SetActive(_data != None);
        if (_data != None) icon.spriteName = ChatFacade.GetMetaPushInfoContent.SafeInvoke(_data, "ChatStrategicWeapon")?.ToString() ?? "";
    }
}
