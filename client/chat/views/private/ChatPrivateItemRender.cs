using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A private talk as a row of the reusing list.</summary>
public class ChatPrivateItemRender : BaseScriptItemRendererView
{
    private ChatTalkRow _row = null!;
    private ChatTypeVO? vo;

    public override object? data
    {
        get => vo;
        set
        {
            vo = value as ChatTypeVO;
            viewObject!.SetActive(vo != null);
            Refresh();
        }
    }

    public override void Replace(SceneObject viewObj)
    {
        base.Replace(viewObj);
        _row = new ChatTalkRow(
            _viewSkin.Part<GeneralPhoto>("userHead"), _viewSkin.Part<Label>("userTitle"), _viewSkin.Part<Label>("userChatContent"),
            _viewSkin.Part<Label>("userTime"), _viewSkin.Part<SpriteWidget>("tempSprite"), _viewSkin.Part<Label>("tempContent"));
        EventListener.Get(viewObj).onClick += OnClick;
    }

    public override void Refresh()
    {
        if (vo != null)
        {
            _row.Show(vo);
            _viewSkin.Part<SceneObject>("unread").SetActive(ChatManager.instance.HaveNewChatByTypeId(vo.typeid));
        }
        base.Refresh();
    }

    public override void Dispose()
    {
        if (viewObject != null) EventListener.Get(viewObject).onClick -= OnClick;
        base.Dispose();
    }

    public void OnClick(SceneObject obj) => host?.OnItemEventRaised(this, nameof(OnClick), null);
}
