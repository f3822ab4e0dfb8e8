using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>An ally's request for energy, with the number of players who have helped.</summary>
public class ChatHelpEnergyItemRender : BaseScriptItemRendererView
{
    /// <summary>
    /// Called to help an ally, with the sender, the id of the request and the button's position in the world. The scripts set it.
    /// </summary>
    public static Action<long, string, Vector3>? CgHelpToAllies;

    private Side _self = null!, _other = null!;
    private Button Btn_Help = null!;
    private ChatVO? vo;

    public bool IsSelf { get; private set; }

    public override object? data
    {
        get => vo;
        set
        {
            vo = value as ChatVO;
            if (vo is { helpEnergyVO: null }) return;
            viewObject!.SetActive(vo?.helpEnergyVO.isShow == true);
            if (!viewObject.ActiveSelf) return;
            IsSelf = vo!.IsSelf;
            Refresh();
        }
    }

    public static void ResetStatic() => CgHelpToAllies = null;

    public override void Replace(SceneObject viewObj)
    {
        base.Replace(viewObj);
        (_self, _other) = (FindSide("Self"), FindSide("Other"));
        Btn_Help = _viewSkin.Part<Button>("Btn_Help");
        EventListener.Get(_other.Head.SceneObject).onClick = OnClickUserHead;
        EventListener.Get(Btn_Help.SceneObject).onClick = OnClickBtn_Help;
    }

    public override void Refresh()
    {
        if (vo?.helpEnergyVO is not { } help) return;
        _self.Content.SetActive(IsSelf);
        _other.Content.SetActive(!IsSelf);
        var side = IsSelf ? _self : _other;
        side.Head.Init(vo.from_icon, vo.from_avatar_skin);
        side.Name.text = Language.GetContent("3matchtip_energy_askhelp", vo.from_name);
        side.Bar.value = (float)help.progress / Math.Max(1, Settings.match3Energyhopemax);
        side.Count.text = $"{help.progress}/{Settings.match3Energyhopemax}";
        if (IsSelf) return;
        Btn_Help.isEnabled = !help.isHelp;
        Btn_Help.GetComponentInChildren<Label>(true)!.text =
            Language.GetContent(help.isHelp ? "3matchbutton_energy_helped" : "workQueueBtnClanHelp");
    }

    private Side FindSide(string side) => new(
        _viewSkin.Part<SceneObject>(side + "Content"), _viewSkin.Part<GeneralPhoto>(side + "Head"),
        _viewSkin.Part<Label>(side + "Lab_Name"),
        _viewSkin.Part<ProgressBar>(side + "Bar_Help"), _viewSkin.Part<Label>(side + "Lab_BarHelp"));

    private void OnClickUserHead(SceneObject sender) => host?.OnItemEventRaised(this, ChatItemRender.ClickUserHead, null);

    private void OnClickBtn_Help(SceneObject sender)
    {
        if (vo?.helpEnergyVO is { } help) CgHelpToAllies?.Invoke(vo.from_id, help.UuId, sender.Transform.Position);
    }

    private sealed record Side(SceneObject Content, GeneralPhoto Head, Label Name, ProgressBar Bar, Label Count);
}
