using System.Numerics;

namespace Cinderhold;

/// <summary>Describes a row that does not exist yet: its template, its data and the resulting size.</summary>
public class ListContent(IListItem itemTemplate, object? data, bool isFixedHeight)
{
    public IListItem itemTemplate = itemTemplate;
    public bool updateSize = true, isFixedHeight = isFixedHeight;

    private Vector2 mSize;
    private object? data = data;

    public object? Data { get => data; set => (data, updateSize) = (value, true); }

    public Vector2 Size
    {
        get
        {
            if (!updateSize) return mSize;
            if (!isFixedHeight) itemTemplate.Data = data;
            updateSize = false;
            return mSize = new Vector2(itemTemplate.Width, itemTemplate.Height);
        }
        set => mSize = value;
    }
}
