using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A page of the chat bar with up to three messages of one line each. Only one message is laid out per frame.</summary>
public class ChatBarItem : ViewListItem
{
    private const int Lines = 3;

    public static new readonly string TypeName = "chatBarItem";

    public List<Label> lblList = [];
    public SceneObject btnJoinAlliance = null!;

    /// <summary>Whether only the newest message is shown, for a bar with a single line. The labels overlap there.</summary>
    public bool showsNewestOnly;
    private bool _isDirty;
    private int _renderCount;
    private List<ChatVO> _list = [];

    public override string Type => TypeName;

    public void SetData(List<ChatVO> list, ChatType type)
    {
        (_renderCount, _isDirty) = (0, true);
        bool showsInvitations = type != ChatType.WORLD && !ChatPlayerData.Local.HasAlliance;
        _list = showsInvitations ? ChatCache.instance.GetChatListByType(ChatCache.Invitations, ChatAllianceShowType.Nomal) : list;
        btnJoinAlliance.SetActive(showsInvitations && ChatManager.instance.GetAllianceInviteCount() < 1);
        if (!showsNewestOnly) return;
        // On a page with three messages the newest one is last, otherwise first.
        int newest = !showsInvitations && _list.Count >= Lines ? Lines - 1 : 0;
        for (int k = 0; k < Lines; k++) lblList[Lines - 1 - k].SetShown(k == newest);
        RenderLine(newest);
    }

    public void OnOpenChatView() => SceneObject.SendUp(nameof(ChatBar.OnOpenChat));

    private void RenderLine(int k)
    {
        var label = lblList[Lines - 1 - k];
        label.text = k < _list.Count ? ChatWidgets.ColoredSummary(_list[k]) : "";
        label.ShowMessage(label.processedText);
    }

    private void OnCreated()
    {
        foreach (var label in lblList) (label.text, label.overflowEllipsis) = ("", true);
    }

    private void OnFrame()
    {
        if (!_isDirty) return;
        if (_renderCount < Lines) RenderLine(_renderCount);
        _isDirty = ++_renderCount <= Lines;
    }
}
