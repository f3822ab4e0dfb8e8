using System;
using System.Numerics;
using Cinderhold.Engine;
using GameBase;

namespace Cinderhold;

/// <summary>
/// Covers a button and blocks its clicks until the chat server has answered. A waiting symbol appears only if the answer takes more
/// than a second.
/// </summary>
public class NetWaitingBtn : Component
{
    public const string netwaitBtnKey = "NetWaitingBtn";

    private const float SecondsBeforeSign = 1;
    private const int DepthOverButton = 10;

    [NotAuthored] public int mCMD;
    [NotAuthored] public SceneObject? mTar;
    private SceneObject? waiting;
    private Widget? widget;
    private double initTime;
    private bool mInit;

    public static void InitCMDWait(int cmd, Transform target, Action<NetWaitingBtn>? callback) => ChatRes.Load<SceneObject>(netwaitBtnKey, template =>
    {
        if (template == null) return;
        var overlay = EngineObject.Copy(template);
        CommonUtil.SetSceneObjectLayer(overlay, target.SceneObject.Layer);
        var component = overlay.GetComponent<NetWaitingBtn>()!;
        component.Init(cmd, target);
        callback?.Invoke(component);
    });

    public void Init(int cmd, Transform target)
    {
        Transform.SetParent(target, false);
        Transform.LocalPosition = Vector3.Zero;
        Transform.LocalScale = Vector3.One;
        waiting = Transform.Find("waiting")!.SceneObject;
        widget = GetComponent<Widget>();
        if (widget != null && target.GetComponent<Widget>() is { } button && button != null)
        {
            widget.SetDimensions(button.width, button.height);
            widget.ResizeCollider();
            widget.depth = button.depth + DepthOverButton;
            foreach (var sign in waiting.GetComponentsInChildren<Widget>(true)) sign.depth = widget.depth + 1;
        }
        waiting.SetActive(false);
        mCMD = cmd;
        mTar = target.SceneObject;
        initTime = Time.Now + SecondsBeforeSign;
        mInit = true;
    }

    public void OnRecieveData(Message message)
    {
        if (message.Data is Packet packet && packet._PacketCmdID == mCMD && !ChatSocket.instance.ContainCMD((short)mCMD) && this != null) InPool();
    }

    public void InPool() => SceneObject.Destroy();

    private void OnFirstFrame() => MessageDispatcher.AddListener(MsgDef.MSG_RECEIVE_PROTOMESSAGE, OnRecieveData, immediate: true);
    private void OnObjectDestroyed() => MessageDispatcher.RemoveListener(MsgDef.MSG_RECEIVE_PROTOMESSAGE, OnRecieveData, immediate: true);

    private void OnLateFrame()
    {
        if (mInit && Time.Now > initTime && !waiting!.ActiveSelf) waiting.SetActive(true);
    }

    private void OnDeactivated()
    {
        if (mCMD != 0) SceneObject.Destroy();
    }
}
