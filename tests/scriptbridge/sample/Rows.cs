using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>A row that shows its item in a label and counts its clicks.</summary>
public class TextRow : BaseScriptItemRendererView
{
    public static int Clicks;

    private Label _label = null!;

    public override object? data
    {
        set
        {
            base.data = value;
            _label.text = (string?)value ?? "";
        }
    }

    public override void Replace(SceneObject viewObj)
    {
        base.Replace(viewObj);
        _label = viewObj.GetComponentInChildren<Label>()!;
    }

    public override void DoClick() => Clicks++;

    public static int CountClicks() => Clicks;
}

public class TextRowFactory : IItemRendererFactory
{
    public IItemRenderer CreateItem(SceneObject template)
    {
        var copy = EngineObject.Copy(template);
        copy.SetActive(true);
        var row = new TextRow();
        row.Replace(copy);
        return row;
    }

    public void DestroyItem(IItemRenderer? renderer) => renderer!.viewObject!.Destroy();
}

/// <summary>A row that keeps all of its state itself.</summary>
public class BareRow : IItemRenderer
{
    public SceneObject? viewObject => null;
    public object? data { get; set; }
    public int index { get; set; }
    public bool selected { get; set; }
    public IItemRendererHost? host { get; set; }
    public Vector3 center => new(index, 0, 0);
    public Vector2 size => new(7, 9);

    public void MarkSizeDirty() => index = -1;
    public void Refresh() => index++;
    public void OnUpdate() => selected = !selected;
    public void Dispose() => data = null;
}
