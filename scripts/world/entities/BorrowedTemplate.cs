using System;
using Cinderhold.Engine;
using ZAD.Framework;

/// <summary>Holds one pooled instance of a template at a time. The instance may be returned before it is loaded.</summary>
public sealed class BorrowedTemplate
{
    private readonly Action<SceneObject?> _take;
    private SceneObject? _instance;
    private Transform? _parent;
    private uint _ticket;

    /// <param name="arrived">Called when the instance is loaded and has its parent.</param>
    public BorrowedTemplate(Action<SceneObject>? arrived = null) => _take = instance =>
    {
        if (instance == null) return;
        _instance = instance;
        instance.Transform.SetParent(_parent, false);
        arrived?.Invoke(instance);
    };

    public void Borrow(string template, Transform parent)
    {
        GiveBack();
        _parent = parent;
        _ticket = InstantiatedObjectManager.instance.Get(template, _take, InstantiatedCachedType.Always, false);
    }

    public void GiveBack()
    {
        if (_instance is null) InstantiatedObjectManager.instance.Unreqest(_ticket);
        else InstantiatedObjectManager.instance.Recycle(_instance);
        _instance = null;
    }
}
