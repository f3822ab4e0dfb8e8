using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script views that show an item of a list.</summary>
public class BaseScriptItemRendererViewAdapter()
    : AdaptorFactory<BaseScriptItemRendererView, BaseScriptItemRendererViewAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : BaseScriptItemRendererView, ScriptAdaptorInstance
    {
        private RowProperties _properties = new();
        private ForwardedMember
            mReplace = new("Replace"), mDispose = new("Dispose"), mRefresh = new("Refresh"), mOnUpdate = new("OnUpdate"),
            mDoPress = new("DoPress"), mDoDrag = new("DoDrag"), mDoScroll = new("DoScroll"), mDoClick = new("DoClick");

        public ScriptObject? ScriptObject => instance;

        public override SceneObject? viewObject => _properties.ViewObject.Ask(instance, out SceneObject? view) ? view : base.viewObject;
        public override Vector3 center => _properties.Center.Ask(instance, out Vector3 point) ? point : base.center;
        public override Vector2 size => _properties.Size.Ask(instance, out Vector2 sides) ? sides : base.size;

        public override object? data
        {
            get => _properties.GetData.Ask(instance, out object? item) ? item : base.data;
            set
            {
                if (!_properties.SetData.Call(instance, value)) base.data = value;
            }
        }

        public override int index
        {
            get => _properties.GetIndex.Ask(instance, out int at) ? at : base.index;
            set
            {
                if (!_properties.SetIndex.Call(instance, value)) base.index = value;
            }
        }

        public override bool selected
        {
            get => _properties.GetSelected.Ask(instance, out bool isSelected) ? isSelected : base.selected;
            set
            {
                if (!_properties.SetSelected.Call(instance, value)) base.selected = value;
            }
        }

        public override IItemRendererHost? host
        {
            get => _properties.GetHost.Ask(instance, out IItemRendererHost? list) ? list : base.host;
            set
            {
                if (!_properties.SetHost.Call(instance, value)) base.host = value;
            }
        }

        public override void Replace(SceneObject viewObj)
        {
            if (!mReplace.Call(instance, viewObj)) base.Replace(viewObj);
        }

        public override void Dispose()
        {
            if (!mDispose.Call(instance)) base.Dispose();
        }

        // The native methods below have empty bodies, so nothing runs when the script has none.
        public override void Refresh() => mRefresh.Call(instance);
        public override void OnUpdate() => mOnUpdate.Call(instance);
        public override void DoPress(bool pressed) => mDoPress.Call(instance, pressed);
        public override void DoDrag(Vector2 delta) => mDoDrag.Call(instance, delta);
        public override void DoScroll(float delta) => mDoScroll.Call(instance, delta);
        public override void DoClick() => mDoClick.Call(instance);
    }
}
