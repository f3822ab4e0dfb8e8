using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for list items that are written wholly in script and keep all their state there.</summary>
public class IItemRendererAdapter() : AdaptorFactory<IItemRenderer, IItemRendererAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IItemRenderer
    {
        private RowProperties _properties = new();
        private ForwardedMember
            mMarkSizeDirty = new("MarkSizeDirty"), mRefresh = new("Refresh"), mOnUpdate = new("OnUpdate"), mDispose = new("Dispose");

        public SceneObject? viewObject => _properties.ViewObject.Ask(instance, out SceneObject? view) ? view : null;
        public Vector3 center => _properties.Center.Ask(instance, out Vector3 point) ? point : Vector3.Zero;
        public Vector2 size => _properties.Size.Ask(instance, out Vector2 sides) ? sides : Vector2.Zero;

        public object? data
        {
            get => _properties.GetData.Ask(instance, out object? item) ? item : null;
            set => _properties.SetData.Call(instance, value);
        }

        public int index
        {
            get => _properties.GetIndex.Ask(instance, out int at) ? at : 0;
            set => _properties.SetIndex.Call(instance, value);
        }

        public bool selected
        {
            get => _properties.GetSelected.Ask(instance, out bool isSelected) && isSelected;
            set => _properties.SetSelected.Call(instance, value);
        }

        public IItemRendererHost? host
        {
            get => _properties.GetHost.Ask(instance, out IItemRendererHost? list) ? list : null;
            set => _properties.SetHost.Call(instance, value);
        }

        public void MarkSizeDirty() => mMarkSizeDirty.Call(instance);
        public void Refresh() => mRefresh.Call(instance);
        public void OnUpdate() => mOnUpdate.Call(instance);
        public void Dispose() => mDispose.Call(instance);
    }
}
