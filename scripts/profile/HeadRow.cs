using Cinderhold;
using Cinderhold.Engine;

/// <summary>One head in the profile's carousel. Its data is the head's name; an empty name leaves the place empty.</summary>
public class HeadRow : BaseScriptItemRendererView
{
    private ComPlayerHeadSkin? _skin;
    private string? _head;

    public override object? data
    {
        get => _head;
        set
        {
            _head = (string?)value;
            var isHead = !string.IsNullOrEmpty(_head);
            _skin!.sceneObject!.SetActive(isHead);
            if (isHead) _skin.SetHead("UITexture/LeaderHead/" + _head, null, false);
        }
    }

    public override void Replace(SceneObject viewObj)
    {
        base.Replace(viewObj);
        _skin = new ComPlayerHeadSkin((SceneObject)viewObj.GetComponent<ScriptViewSkin>()!.GetSingleProperty("face")!);
    }

    public override void Dispose()
    {
        _skin?.Dispose();
        base.Dispose();
    }
}
