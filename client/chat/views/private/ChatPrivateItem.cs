using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A private talk as a row of a table view.</summary>
public class ChatPrivateItem : ViewListItem
{
    public static new readonly string TypeName = "ChatPrivateItem";

    public GeneralPhoto ico = null!;
    public Label lblTitle = null!, lblContent = null!, lblTime = null!, lblTemp = null!;
    public SpriteWidget sprTemp = null!;
    private ChatTypeVO chat = new();

    public event Action<ChatTypeVO>? clickHandler, clickPhotoHandler;

    public override string Type => TypeName;

    public void SetData(ChatTypeVO chat)
    {
        this.chat = chat;
        new ChatTalkRow(ico, lblTitle, lblContent, lblTime, sprTemp, lblTemp).Show(chat);
        lblContent.ShowMessage(lblContent.processedText);
    }

    public void OnClick() => clickHandler?.Invoke(chat);

    public void OnClickPhoto() => clickPhotoHandler?.Invoke(chat);
}
