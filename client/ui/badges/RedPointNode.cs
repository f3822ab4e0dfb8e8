using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The value of a node that listeners and badges are notified of: whether there is anything new, or the number of new things.
/// </summary>
public enum RedPointChange
{
    State = 0,
    Num = 1,
}

/// <summary>How a node calculates its number from its children.</summary>
public enum RedPointNumCalcModel
{
    SubRedPointItemCount = 0,
    SubRedPointNumSum = 1,
}

/// <summary>A node in the tree of badges, for one part of a key. It has its own number and the sum of its children's numbers.</summary>
public class RedPointNode(string name, RedPointNode? parent)
{
    private class CallBackObj
    {
        public Action<RedPointNode, object?> func = null!;
        public object? funCallBackParam;
    }

    public string mNodeName = name;
    private int mPointOrigin, mPointNum;
    public RedPointNode? mParent = parent;
    private readonly Dictionary<string, RedPointNode> mChild = [];
    private readonly Dictionary<long, RedPointObj> bindedRedPointObj = [];
    private readonly List<CallBackObj> OnPointNumChangeList_State = [], OnPointNumChangeList_Num = [];

    public RedPointNumCalcModel RedPointNumCalcModel { get; set; } = RedPointNumCalcModel.SubRedPointNumSum;
    public int PointNum => mPointNum;
    public bool IsShow => mPointNum >= 1 || mPointOrigin > 0;

    public RedPointNode? GetChildNode(string name) => mChild.GetValueOrDefault(name);
    public void AddChildNode(string name, RedPointNode node) => mChild[name] = node;

    public void DelChildNode(RedPointNode? node)
    {
        if (node != null) mChild.Remove(node.mNodeName);
    }

    public void BindObjTarget(RedPointObj obj) => bindedRedPointObj[obj.Id] = obj;
    public void UnBindObjTarget(RedPointObj obj) => bindedRedPointObj.Remove(obj.Id);

    public void RefreshObjTarget()
    {
        foreach (var badge in bindedRedPointObj.Values)
            if (badge != null) badge.SetData(this);
    }

    public void AddListener(Action<RedPointNode, object?> callback, RedPointChange kind, object? param)
    {
        var listeners = Listeners(kind);
        if (listeners == null) return;
        if (listeners.Find(known => known.func == callback) is { } listener) listener.funCallBackParam = param;
        else listeners.Add(new CallBackObj { func = callback, funCallBackParam = param });
    }

    public void RemoveListener(Action<RedPointNode, object?> callback)
    {
        foreach (var listeners in (List<CallBackObj>[])[OnPointNumChangeList_State, OnPointNumChangeList_Num])
            if (listeners.FindIndex(known => known.func == callback) is >= 0 and var at) listeners.RemoveAt(at);
    }

    public void Notify(RedPointChange kind)
    {
        // The loop uses a copy of the list, since a listener may remove itself when it is called.
        foreach (var listener in Listeners(kind)?.ToArray() ?? [])
        {
            try
            {
                listener.func(this, listener.funCallBackParam);
            }
            catch (Exception exception)
            {
                Log.Error(exception.ToString());
            }
        }
    }

    public void SetPointNum(int number)
    {
        if (number < 0 || number == mPointOrigin) return;
        bool shown = mPointNum > 0 || mPointOrigin > 0;
        int before = mPointNum;
        mPointOrigin = number;
        ReBuildPointNum();
        RefreshObjTarget();
        Notify(RedPointChange.Num);
        if (IsShow != shown) Notify(RedPointChange.State);
        // If the number has changed, the parent was already notified. Counting again for each of a thousand leaves would be slow.
        if (mPointNum == before) NotifyParent();
    }

    /// <summary>Recalculates the number. A change is passed on to the parent, until a parent's number stays the same.</summary>
    public void ReBuildPointNum()
    {
        bool shown = IsShow;
        int count = 0;
        CalcPointNum(this, ref count);
        if (count == mPointNum) return;
        mPointNum = count;
        RefreshObjTarget();
        Notify(RedPointChange.Num);
        if (IsShow != shown) Notify(RedPointChange.State);
        NotifyParent();
    }

    public void NotifyParent() => mParent?.ReBuildPointNum();

    public void CalcPointNum(RedPointNode node, ref int count)
    {
        if (node.mChild.Count > 0)
        {
            count += node.mPointOrigin;
            foreach (var child in node.mChild.Values) CalcPointNum(child, ref count);
        }
        else if (node.mPointNum >= 1 || node.mPointOrigin >= 1)
            count += RedPointNumCalcModel == RedPointNumCalcModel.SubRedPointNumSum ? node.mPointOrigin : 1;
    }

    /// <summary>Resets the numbers of all leaves below a node.</summary>
    public void ClearChildNodeInfo(RedPointNode node)
    {
        if (node.mChild.Count == 0) node.SetPointNum(0);
        else
            foreach (var child in node.mChild.Values) ClearChildNodeInfo(child);
    }

    private List<CallBackObj>? Listeners(RedPointChange kind) => kind switch
    {
        RedPointChange.Num => OnPointNumChangeList_Num,
        RedPointChange.State => OnPointNumChangeList_State,
        _ => null,
    };
}
