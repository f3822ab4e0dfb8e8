using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Framework.MapEditorRuntime;

namespace ZAD.Framework.Map;

/// <summary>A node of the quadtree that is shown by an entity while it is in view.</summary>
public abstract class MapElement : QuadtreeNode
{
    /// <summary>What the scripts know of a piece of scenery.</summary>
    public class Content
    {
        public Vector3 entityPosition;
        public Quaternion entityOrientation;
        public Vector3 entityScale;
        public string? entityAsset;
        public ILDictionary<int, World2DChild>? children;
        public bool isBlock, isTree;
    }

    /// <summary>The values of <see cref="QuadtreeNode.specialType"/> that have a meaning.</summary>
    public const int BlockElement = 1, NumberedElement = 2;

    /// <summary>For the scripts' own use.</summary>
    public MapDisplayData? displayData;

    /// <summary>The records of a block element whose content is not one block.</summary>
    public List<MapDisplayData>? displayDatas;

    public Content? content;
    public MapDisplayData _display = new();

    /// <summary>Whether a block element is shown.</summary>
    public bool isvisible;

    /// <summary>The id of a numbered element; -1 is none.</summary>
    public int _id = -1;

    public virtual int index { get; set; }
    public virtual int type { get; set; }

    /// <summary>The element's own record; after <see cref="ClearDisplay"/>, that of the crowd with the element's id.</summary>
    public MapDisplayData DisplayData =>
        _display ??= new MapDisplayData { centerIndex = _id, type = (byte)MapObjectDisplayType.NOISY_ZOMBIE_GROUP, context = this };

    /// <summary>Drops the element's own record, so that <see cref="DisplayData"/> makes one.</summary>
    public void ClearDisplay() => _display = null!;

    public void Reinitialise()
    {
        visible = true;
        OnReinitialise();
    }

    public void Recycle()
    {
        visible = false;
        OnRecycle();
    }

    public virtual void OnReinitialise()
    {
    }

    public virtual void OnRecycle()
    {
    }

    /// <summary>Adds the records whose entities go when the element leaves the tree. It is called on the refresh thread.</summary>
    public virtual void GetDisplayData(VisibleQueue? queue)
    {
        if (_display != null) queue?.Add(_display);
    }
}
