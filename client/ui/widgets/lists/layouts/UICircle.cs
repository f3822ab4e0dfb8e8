using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Arranges its children evenly on a circle.</summary>
public class UICircle : WidgetContainer
{
    public delegate void OnReposition();

    /// <summary>The direction; Forward is clockwise.</summary>
    public enum Arrangement { Forward, Reverse }

    public enum Sorting { None, Alphabetic, Horizontal, Vertical, Custom }
    public enum StartPosition { Right, Bottom, Left, Top }

    public float radius = 200;
    public Arrangement arrangement = Arrangement.Reverse;
    public Sorting sorting;
    public StartPosition startPosition;

    /// <summary>Shifts all children by half a step.</summary>
    public bool startPosCorrection;

    public bool hideInactive = true;

    /// <summary>
    /// Whether the children are rotated along the circle. Otherwise they have the rotation of <see cref="container"/> or of the
    /// parent.
    /// </summary>
    public bool lookAtCenter = true;

    public Transform? container;
    [NotAuthored] public OnReposition? onReposition;
    [NotAuthored] public Comparison<Transform>? onCustomSort;

    protected bool mReposition, mInitDone;

    public bool repositionNow
    {
        set
        {
            if (value) mReposition = Enabled = true;
        }
    }

    private Quaternion ReferenceRotation =>
        container != null ? container.Rotation : Transform.Parent != null ? Transform.Parent.Rotation : Quaternion.Identity;

    public void Init() => mInitDone = true;
    public void Execute() => Reposition();

    public void Reposition()
    {
        if (!mInitDone && SceneObject.ActiveInHierarchy) Init();
        ResetPosition(GetChildList());
    }

    public List<Transform> GetChildList()
    {
        var children = Transform.Children.Where(child => !hideInactive || child.SceneObject.ActiveInHierarchy).ToList();
        switch (sorting)
        {
            case Sorting.None: break;
            case Sorting.Alphabetic: children.Sort(ChildOrder.ByName); break;
            case Sorting.Horizontal: children.Sort(ChildOrder.Horizontally); break;
            case Sorting.Vertical: children.Sort(ChildOrder.Vertically); break;
            default:
                if (onCustomSort != null) children.Sort(onCustomSort);
                else Sort(children);
                break;
        }
        return children;
    }

    public void ResetPosition(List<Transform> list)
    {
        mReposition = false;
        var isForward = arrangement == Arrangement.Forward;
        float step = (isForward ? -360f : 360f) / list.Count, start = (isForward ? 360 : 0) - (int)startPosition * 90;
        if (startPosCorrection) start += step / 2;
        for (var i = 0; i < list.Count; i++)
        {
            var angle = start + step * i;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
            list[i].LocalPosition = new Vector3(cos * radius, sin * radius, list[i].LocalPosition.Z);
            if (lookAtCenter) list[i].LocalEulerAngles = new Vector3(0, 0, angle);
            else list[i].Rotation = ReferenceRotation;
        }
    }

    /// <summary>Resets the rotation of the children after the circle was rotated.</summary>
    public void ReSetRotation()
    {
        if (lookAtCenter) return;
        foreach (var child in GetChildList()) child.Rotation = ReferenceRotation;
    }

    public virtual void Sort(List<Transform> list) => list.Sort(ChildOrder.ByName);

    protected virtual void OnLateFrame()
    {
        if (mReposition) Reposition();
        Enabled = false;
    }
}
