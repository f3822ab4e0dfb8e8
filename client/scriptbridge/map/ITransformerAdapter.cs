using Cinderhold.Engine;
using Cinderhold.Interpreter;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>Adaptor for script classes that position and scale a part of an entity as the camera moves.</summary>
public class ITransformerAdapter() : AdaptorFactory<LodEntity.ITransformer, ITransformerAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), LodEntity.ITransformer
    {
        private ForwardedMember mOnReinitialize = new("OnReinitialize"), mOnUpdate = new("OnUpdate"), mOnRecycle = new("OnRecycle");

        public void OnReinitialize(Transform transform) => mOnReinitialize.Call(instance, transform);
        public void OnUpdate(Transform transform, float distance, int lod) => mOnUpdate.Call(instance, transform, distance, lod);
        public void OnRecycle(Transform transform) => mOnRecycle.Call(instance, transform);
    }
}
