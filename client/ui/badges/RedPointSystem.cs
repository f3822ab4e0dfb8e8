/*
 * Keeps a tree of nodes for dotted keys and lets callers set numbers, bind badges and add
 * listeners by key. AddRedPointNode has to register a key before the other calls can find it;
 * mKeyDic then gives the key's parts, and GetRedPointNode walks them from mRootNode down to the
 * node. The node does the rest: it stores the number, redraws its badges, calls its listeners and
 * makes its parent count again. Setting, binding or listening with a key that has no node logs an
 * error and changes nothing.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The tree of badges, with dotted keys such as "MainSet.PlayerSetting.ServiceUnReadCount". A number that is set at a leaf is
/// included in the badges of all its parents.
/// </summary>
public class RedPointSystem
{
    private static RedPointSystem? instance;

    private readonly Dictionary<string, RedPointNode> mRootNode = [];
    /// <summary>
    /// Holds the parts of the registered keys and of their prefixes, so that a lookup need not
    /// split the string again.
    /// </summary>
    private readonly Dictionary<string, string[]> mKeyDic = [];

    public static RedPointSystem Instance => instance ??= new RedPointSystem();
    public static void ResetStatic() => instance = null;

    public void AddRedPointNode(string redPointKey)
    {
        if (string.IsNullOrEmpty(redPointKey))
        {
            Log.Error("空节点异常: Key不能为空！");
            return;
        }
        if (mKeyDic.ContainsKey(redPointKey)) return;
        string[] parts = redPointKey.Split('.');
        // Registers the prefixes too, longest first: "A.B.C" adds "A.B.C", "A.B" and "A", so a
        // parent's badge can be bound without adding its key separately. TryAdd leaves known
        // prefixes alone.
        for (int count = parts.Length; count > 0; count--) mKeyDic.TryAdd(string.Join('.', parts[..count]), parts[..count]);

        if (!mRootNode.TryGetValue(parts[0], out var node)) mRootNode.Add(parts[0], node = new RedPointNode(parts[0], null));
        foreach (string part in parts[1..])
        {
            // An existing child is reused, so that its number, badges and listeners survive when a
            // sibling key is added.
            var child = node.GetChildNode(part) ?? new RedPointNode(part, node);
            node.AddChildNode(part, child);
            node = child;
        }
    }

    public void RemoveRedPointNode(string redPointKey)
    {
        if (string.IsNullOrEmpty(redPointKey))
        {
            Log.Error("空节点异常: Key不能为空！");
            return;
        }
        if (!mKeyDic.TryGetValue(redPointKey, out string[]? parts)) return;
        // A root has no parent to be unlinked from, so it is taken out of mRootNode instead.
        if (parts.Length == 1) mRootNode.Remove(redPointKey);
        else if (GetRedPointNode(redPointKey) is { } node) node.mParent?.DelChildNode(node);
        mKeyDic.Remove(redPointKey);
    }

    public RedPointNode? GetRedPointNode(string redPointKey)
    {
        if (!mKeyDic.TryGetValue(redPointKey, out string[]? parts) || !mRootNode.TryGetValue(parts[0], out var node)) return null;
        foreach (string part in parts[1..])
        {
            if (node.GetChildNode(part) is not { } child)
            {
                Log.Error($"红点系统错误, key:{redPointKey}, subKey:{part}");
                return null;
            }
            node = child;
        }
        return node;
    }

    public void BindRedPointObj(string redPointKey, RedPointObj? redPointObj, Action<RedPointNode, object?>? callback, object? nCallBackIndex)
    {
        if (redPointObj == null) Log.Error($"BindRedPointObj:红点绑定物体为空:{redPointKey}");
        else if (GetRedPointNode(redPointKey) is not { } node) Log.Error($"BindRedPointObj:没有找到红点key:{redPointKey}");
        else
        {
            node.BindObjTarget(redPointObj);
            // Delegates for the same method and object are equal, so badges of one kind that are
            // bound to a node without a callback share one entry for DefaultCallBack.
            node.AddListener(callback ?? DefaultCallBack, redPointObj.NodeType, nCallBackIndex);
            // Draws the current number at once, since the node otherwise redraws its badges only
            // when a number changes.
            node.RefreshObjTarget();
        }
    }

    public void UnBindRedPointObj(string redPointKey, RedPointObj? redPointObj, Action<RedPointNode, object?>? callback)
    {
        if (redPointObj == null) Log.Error($"UnBindRedPointObj:红点解绑定物体为空:{redPointKey}");
        else if (GetRedPointNode(redPointKey) is not { } node) Log.Error($"UnBindRedPointObj:没有找到红点key:{redPointKey}");
        else
        {
            node.UnBindObjTarget(redPointObj);
            // The callback must equal the one given when binding, or that one stays registered;
            // null again stands for DefaultCallBack.
            node.RemoveListener(callback ?? DefaultCallBack);
        }
    }

    public void AddListener(string redPointKey, Action<RedPointNode, object?> callback, RedPointChange changeModel, object? nCallBackIndex)
    {
        if (GetRedPointNode(redPointKey) is { } node) node.AddListener(callback, changeModel, nCallBackIndex);
        else Log.Error($"AddListener:没有找到红点key:{redPointKey}");
    }

    public void RemoveListener(string redPointKey, Action<RedPointNode, object?> callback)
    {
        if (GetRedPointNode(redPointKey) is { } node) node.RemoveListener(callback);
        else Log.Error($"RemoveListener:没有找到红点key:{redPointKey}");
    }

    public void SetRedPointState(string redPointKey, bool isShow) => SetRedPointNum(redPointKey, isShow ? 1 : 0);

    /// <summary>
    /// The node ignores a negative or unchanged number. With the default sum model, leaves set to 2
    /// and 3 give their parent 5.
    /// </summary>
    public void SetRedPointNum(string redPointKey, int nRedPointNum)
    {
        if (GetRedPointNode(redPointKey) is { } node) node.SetPointNum(nRedPointNum);
        else Log.Error($"没有找到红点key:{redPointKey}");
    }

    /// <summary>Hides the badges of all leaves and clears the tree.</summary>
    public void RemoveAllRedPointNode()
    {
        // Leaves are set to 0 while they are still linked to their parents, so that the parents
        // count again and bound badges are redrawn before the nodes are dropped.
        foreach (var root in mRootNode.Values) root.ClearChildNodeInfo(root);
        mRootNode.Clear();
        mKeyDic.Clear();
    }

    public void DefaultCallBack(RedPointNode node, object? index)
    {
    }
}
