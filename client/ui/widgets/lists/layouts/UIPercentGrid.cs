using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Places its children at given fractions of a length, such as the rewards along a progress bar.</summary>
public class UIPercentGrid : WidgetContainer
{
    public delegate void OnReposition();
    public enum Direction { Top, Bottom, Left, Right }

    public Direction direction = Direction.Right;
    public int maxLength;

    /// <summary>The fraction for each child. Further children are not moved.</summary>
    public List<float>? percentList;

    public bool hideInactive;
    [NotAuthored] public OnReposition? onReposition;

    protected bool mReposition, mInitDone;
    protected Panel? mPanel;

    public bool repositionNow
    {
        set
        {
            if (value) mReposition = Enabled = true;
        }
    }

    public List<Transform> GetChildList() => [.. Transform.Children.Where(child => !hideInactive || child.SceneObject.ActiveInHierarchy)];

    public virtual void Init() => (mInitDone, mPanel) = (true, GetComponentInParent<Panel>());

    public virtual void Reposition()
    {
        if (!mInitDone && SceneObject.ActiveInHierarchy) Init();
        ResetPosition(GetChildList());
        onReposition?.Invoke();
    }

    public virtual void ResetPosition(List<Transform> list)
    {
        mReposition = false;
        var axis = direction switch
        {
            Direction.Top => Vector3.UnitY,
            Direction.Bottom => -Vector3.UnitY,
            Direction.Left => -Vector3.UnitX,
            _ => Vector3.UnitX,
        };
        for (var i = 0; i < list.Count && i < percentList?.Count; i++) list[i].LocalPosition = axis * (percentList[i] * maxLength);
    }

    protected virtual void OnFirstFrame()
    {
        Reposition();
        Enabled = false;
    }

    protected virtual void OnFrame()
    {
        if (mReposition) Reposition();
        Enabled = false;
    }
}
