using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The list of the player's private talks.</summary>
public class ChatPrivateView : Component
{
    public TalkReuseTableListComponent tableList = null!;
    private List<ChatTypeVO> chatList = [];
    private float _viewHeight;

    public event Action<ChatTypeVO>? ClickUserInfoHandler, ClickUserPhotoHandler;

    public void SetData(List<ChatTypeVO> chatList)
    {
        // The list can reuse its rows only if records are added or removed at its ends, but a conversation moves to the top with
        // every message.
        tableList.IsForceRenderAll = !chatList.SequenceEqual(this.chatList);
        this.chatList = chatList;
        tableList.data = [.. chatList];
        tableList.ForceValidateDataDisplay();
        tableList.Refresh();
    }

    public int GetTotal(KListView listView) => chatList.Count;

    public void OnClickHandler(ChatTypeVO vo) => ClickUserInfoHandler?.Invoke(vo);

    public void OnClickPhotoHandler(ChatTypeVO vo) => ClickUserPhotoHandler?.Invoke(vo);

    public void OnItemEvent(IItemRenderer render, string? eventName, object? param)
    {
        if (eventName == nameof(ChatPrivateItemRender.OnClick) && render.data is ChatTypeVO talk) OnClickHandler(talk);
    }

    public void OndataValidateComplete()
    {
        tableList.ScrollToFrontModified();
        tableList.scrollView!.ResetPosition();
    }

    private void OnCreated()
    {
        tableList.itemFactory = new MainGenericItemRendererFactory<ChatPrivateItemRender>();
        tableList.onItemEvent += OnItemEvent;
        tableList.onOverrideDataValidateComplete += OndataValidateComplete;
    }

    // Keeps the list at the top when the window's height changes.
    private void OnFrame()
    {
        if (tableList.scrollView?.panel is not { } view || view.ViewArea.W == _viewHeight) return;
        _viewHeight = view.ViewArea.W;
        tableList.scrollView.ResetPosition();
    }

    private void OnObjectDestroyed()
    {
        tableList.onItemEvent -= OnItemEvent;
        tableList.onOverrideDataValidateComplete -= OndataValidateComplete;
        tableList.Dispose();
    }
}
