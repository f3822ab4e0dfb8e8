using System;
using System.IO;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A player's head in its frame.</summary>
public class GeneralPhoto : Component
{
    public const string DefaultAvatarFrame = "B_Avatar_Frame_00000";

    private const string HeadFolder = "LeaderHead", DefaultHead = "ui_wanjia_touxiang";
    private const int CustomHeadSize = 128;

    public TextureWidget? Icon;
    public SceneObject? AvatarFrameRoot;
    private AsyncEtc1Texture? userHead;
    private LocalAsyncTemplate? _avatarFrame;
    private Color? _tint;

    /// <param name="head">The name of a packaged head. If another player's client sent a path instead, the default head is shown.</param>
    public static void SetHeadToAsyncTexture(AsyncTexture texture, string head, string folder) =>
        texture.path = $"{(texture.isETC1 ? "Serialized" : "UITexture")}/{folder}/{NameOr(head, DefaultHead)}";

    /// <param name="head">The URL of an image, the name of an uploaded head, or that of a packaged one.</param>
    public static void SetHeadToWebTexture(WebTexture texture, string head, string folder, bool isETC1)
    {
        if (ValidationUtil.IsUrl(head)) texture.SetTexture(head);
        else if (!ValidationUtil.IsWebHead(head)) texture.SetTexture(folder, NameOr(head, DefaultHead), isETC1);
        else if (Uri.TryCreate(ClientConfig.GetStorageHost() + Uri.EscapeDataString(head), UriKind.Absolute, out var address)
            && !address.IsFile)
            texture.SetTexture(address, folder, DefaultHead, isETC1);
        else texture.SetTexture(folder, DefaultHead, isETC1);
    }

    /// <summary>Like <see cref="SetHeadToWebTexture"/>, but uses the local copy of the player's own uploaded head.</summary>
    public static void SetCustomHeadToWebTexture(WebTexture texture, string head)
    {
        if (StoredSettings.GetText("CUSTOM_HEAD_PATH_URL") == head && ReadOwnHead(StoredSettings.GetText("CUSTOM_HEAD_PATH")) is { } bytes)
            texture.SetTexture(PhotoUtil.ParseBytesToTexture2D(CustomHeadSize, CustomHeadSize, bytes));
        else SetHeadToWebTexture(texture, head, HeadFolder, isETC1: false); // the heads are packed as plain textures
    }

    public void Init(string? photoUrl, string? avatarFrame = null)
    {
        if (string.IsNullOrEmpty(photoUrl)) return;
        userHead ??= new AsyncEtc1Texture(Icon, $"UITexture/{HeadFolder}/{DefaultHead}");
        SetHeadToAsyncTexture(userHead, photoUrl, HeadFolder);
        SetAvatarFrame(avatarFrame);
    }

    public void SetAvatarFrame(string? avatarFrame = null)
    {
        if (AvatarFrameRoot == null) return;
        if (_avatarFrame == null)
        {
            _avatarFrame = new LocalAsyncTemplate(AvatarFrameRoot.Transform, DefaultAvatarFrame, true, true, true);
            _avatarFrame.onLoadTemplateComplete += ApplyTint;
        }
        _avatarFrame.path = NameOr(avatarFrame, DefaultAvatarFrame);
    }

    /// <summary>Colors the head and its frame, also one that is still loading.</summary>
    internal void Tint(Color color)
    {
        _tint = color;
        ApplyTint();
    }

    internal static string NameOr(string? name, string otherwise) => ChatText.IsAssetName(name) ? name! : otherwise;

    // Scripts can change the setting, so only files that scripts may read are loaded.
    private static byte[]? ReadOwnHead(string stored)
    {
        if (stored == "") return null;
        if (!MacroDefinition.ENGINE_ANDROID) return Convert.FromBase64String(stored);
        return ScriptReach.MayRead(stored) && File.Exists(stored) ? File.ReadAllBytes(stored) : null;
    }

    private void ApplyTint()
    {
        if (_tint is { } color) UiUtils.TraverseChild<PictureWidget>(Transform, picture => picture.color = color);
    }

    private void OnObjectDestroyed()
    {
        userHead?.Dispose();
        _avatarFrame?.Dispose();
    }
}
