/*
 * Loads pictures by folder and name for texture widgets, either as a plain texture or as an ETC1
 * info object. The widget itself is the only record of what was loaded, so a previous asset has to
 * be released before its property is overwritten. An empty name leaves the widget as it is.
 */
using Cinderhold.Engine;

namespace Cinderhold;

// Shows textures from the content on widgets. A texture is released when the widget shows another one.
public static partial class UIUtil
{
    public static void LoadTexture(TextureWidget? widget, string folder, string? texName)
    {
        if (widget == null)
        {
            OutputLogger.Error("UITexture is null: " + folder + " " + texName);
            return;
        }
        if (string.IsNullOrEmpty(texName)) return;
        // A destroyed texture is neither compared nor unloaded, only replaced.
        if (widget.mainTexture is { IsDestroyed: false } shown)
        {
            if (shown.Name == texName) return;
            UnloadTexture(widget);
        }
        widget.mainTexture = ResourceFacade.instance.LoadTexture2D("UITexture/" + folder + "/" + texName);
    }

    public static void UnloadTexture(TextureWidget? widget)
    {
        if (widget == null || widget.mainTexture is not { } shown) return;
        // The reference is cleared first, so the widget does not point at a texture that is being
        // released.
        widget.mainTexture = null;
        ResourceFacade.instance.Unload(shown);
    }

    /// <summary>Shows a texture that is stored in two parts.</summary>
    public static void LoadETC1Info(TextureWidget? widget, string folder, string? textureName)
    {
        if (widget == null)
        {
            OutputLogger.Error(folder + " " + textureName + " 's UITexture is null");
            return;
        }
        if (string.IsNullOrEmpty(textureName)) return;
        // An info with another name is released and loading goes on. Otherwise a widget that
        // already has a main texture keeps it.
        if (widget.etc1Info is { IsDestroyed: false } info && info.Name != textureName) UnloadETC1Info(widget);
        else if (widget.mainTexture != null) return;
        widget.etc1Info = ResourceFacade.instance.LoadObject("Serialized/" + folder + "/" + textureName, ResourceType.Other, "", false) as ETC1TextureInfo;
    }

    public static void UnloadETC1Info(TextureWidget? widget)
    {
        if (widget == null || widget.etc1Info is not { } info) return;
        widget.SetEtc1AsNull();
        ResourceFacade.instance.Unload(info);
    }
}
