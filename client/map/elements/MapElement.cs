using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Framework.MapEditorRuntime;

namespace ZAD.Framework.Map;

/// <summary>A node of the quadtree that is displayed by an entity while it is visible.</summary>
public abstract class MapElement : QuadtreeNode
{
    /// <summary>The scripts' data about a piece of scenery.</summary>
    public class Content
    {
        public Vector3 entityPosition;
        public Quaternion entityOrientation;
        public Vector3 entityScale;
        public string? entityAsset;
        public ILDictionary<int, World2DChild>? children;
        public bool isBlock, isTree;
    }

    /// <summary>The special values of <see cref="QuadtreeNode.specialType"/>.</summary>
    public const int BlockElement = 1, NumberedElement = 2;

    /// <summary>Only used by the scripts.</summary>
    public MapDisplayData? displayData;

    /// <summary>The records of a block element that does not consist of a single block.</summary>
    public List<MapDisplayData>? displayDatas;

    public Content? content;
    public MapDisplayData _display = new();

    /// <summary>Whether a block element is shown.</summary>
    public bool isvisible;

    /// <summary>The ID of a numbered element; -1 for none.</summary>
    public int _id = -1;

    public virtual int index { get; set; }
    public virtual int type { get; set; }

    /// <summary>
    /// The element's display record. After a call to <see cref="ClearDisplay"/>, it is a new record for a group of zombies with the
    /// element's ID.
    /// </summary>
    public MapDisplayData DisplayData =>
        _display ??= new MapDisplayData { centerIndex = _id, type = (byte)MapObjectDisplayType.NOISY_ZOMBIE_GROUP, context = this };

    /// <summary>Removes the element's record, so that <see cref="DisplayData"/> creates a new one.</summary>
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

    /// <summary>Adds the records whose entities must be removed together with the element. Called on the refresh thread.</summary>
    public virtual void GetDisplayData(VisibleQueue? queue)
    {
        if (_display != null) queue?.Add(_display);
    }
}
