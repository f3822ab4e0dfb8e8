using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>The game's interface with its popups and menus, and methods to create parts of screens.</summary>
internal sealed class InterfaceStage
{
    public const uint Masked = 1, Animated = 2, Timed = 4;

    public InterfaceStage()
    {
        GameAssets.Use();
        EngineObject.Copy(BuiltInAssets.Load<SceneObject>("UI/UIContainer")!);
        PopupFacade.SetPopupImplement(new DefaultPopupFacadeImplement(UIManager.instance!.popLayer!,
            [new AddMaskPopupAction(Masked, "UI/PopupMask"), new AutoHidePopupAction(Timed)], Animated, new UpdateCalls()));
    }

    public static Transform Screen => UIManager.instance!.uiLayer.Transform;

    public static Transform Part(string part, Transform parent, float x, float y, string text = "")
    {
        var made = EngineObject.Copy(BuiltInAssets.Load<SceneObject>("UI/Parts/" + part)!, parent);
        made.Transform.LocalPosition = new Vector3(x, y, 0);
        if (text != "") made.GetComponentInChildren<Label>()!.text = text;
        return made.Transform;
    }

    public static Transform Button(Transform parent, float x, float y, int width, string text, Action? onClick = null, string sprite = "button-normal")
    {
        var button = Part("Button", parent, x, y, text);
        var face = button.GetComponent<SpriteWidget>()!;
        (face.width, face.spriteName) = (width, sprite);
        if (sprite != "button-normal") button.GetComponent<Button>()!.SpriteWhenPressed = "";
        if (onClick != null) EventListener.Get(button.SceneObject).onClick += _ => onClick();
        return button;
    }

    public static SpriteWidget Sprite(Transform parent, string name, float x, float y, int width, int height, int depth) =>
        Sprite<SpriteWidget>(parent, name, x, y, width, height, depth);

    public static T Sprite<T>(Transform parent, string name, float x, float y, int width, int height, int depth) where T : SpriteWidget, new()
    {
        var sprite = UiKit.Add(parent, name, x, y).AddComponent<T>();
        sprite.atlas = BuiltInAssets.Load<WidgetAtlas>("UI/Atlas/KitAtlas");
        sprite.spriteName = name;
        sprite.depth = depth;
        if (sprite.border != Vector4.Zero) sprite.type = SpriteType.NineSlice;
        sprite.SetDimensions(width, height);
        return sprite;
    }

    public static void Picture(Transform parent, string art, float x, float y, int width, int height, int depth)
    {
        var picture = UiKit.Add(parent, art.Split('/').Last(), x, y).AddComponent<TextureWidget>();
        (picture.mainTexture, picture.depth) = (BuiltInAssets.Load<Texture2D>(art), depth);
        picture.SetDimensions(width, height);
    }

    public static void Close()
    {
        PopupMenuFacade.ResetStatic();
        PopupMenuItemPoolFacade.ResetStatic();
        PopupFacade.ResetStatic();
        AbstractPopupView.ResetStatic();
        ResourceReleaseFacade.ResetStatic();
        ScaledLabelSpriteComponent.ClearAllCacheObject();
        RedPointSystem.ResetStatic();
        UIManager.ResetStatic();
        UIContainer.ResetStatic();
        HUDRoot.ResetStatic();
    }
}
