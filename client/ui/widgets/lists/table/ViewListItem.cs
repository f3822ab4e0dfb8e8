/*
 * Gives list rows neutral defaults, so that a subclass overrides just what it needs. Position,
 * visibility and size come straight from the scene object, while data, index and list are plain
 * fields whose setters redraw nothing.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of the rows of a <see cref="KListView"/>.</summary>
public class ViewListItem : Component, IListItem
{
    public class ItemEventArgs(object? body, int quantity) : EventArgs
    {
        public object? body = body;
        public int quantity = quantity;
    }

    public static string TypeName = "ViewListItem";

    protected object? data;
    protected int itemIndex;
    protected KListView? listView;

    public event EventHandler<ItemEventArgs>? checkHandler;

    public virtual ListContent? listContent { get; set; }
    public virtual KListView? ListView { get => listView; set => listView = value; }
    public virtual string Type => TypeName;
    /// <summary>
    /// ListContent assigns this on its template and measures the template right after, so an
    /// override has to lay out its widgets at once.
    /// </summary>
    public virtual object? Data { get => data; set => data = value; }
    public virtual int ItemIndex { get => itemIndex; set => itemIndex = value; }
    public virtual Vector3 Position { get => Transform.LocalPosition; set => Transform.LocalPosition = value; }
    /// <summary>
    /// Reading also takes the parents into account, but writing switches just this object: after
    /// setting true, it still reads false under an inactive parent.
    /// </summary>
    public virtual bool Visible { get => SceneObject.ActiveInHierarchy; set => SceneObject.SetActive(value); }
    /// <summary>
    /// Measured anew on each read; inactive widgets count too, so hidden parts still take up space.
    /// </summary>
    public virtual float Width => WidgetMath.CalculateRelativeWidgetBounds(Transform, considerInactive: true).Size.X;
    public virtual float Height => WidgetMath.CalculateRelativeWidgetBounds(Transform, considerInactive: true).Size.Y;
    public virtual bool UseSwipeMenu => false;

    public virtual bool IsChecked() => false;
    public virtual void OnCheck(bool isChecked) { }
    public virtual void SetHandlers(Dictionary<string, EventHandler<ItemEventArgs>>? handlers) { }
    public virtual void UpdateContent() { }
    public virtual void EnterEditMod(bool needAnimation) { }
    public virtual void QuitEditMod(bool needAnimation) { }
    public virtual void initUI() { }
    public virtual void DragSwipMenu(Vector2 delta) { }

    /// <summary>
    /// Subclasses cannot invoke an event declared here, so they raise it through this method.
    /// </summary>
    protected void RaiseCheck(ItemEventArgs arguments) => checkHandler?.Invoke(this, arguments);
}
