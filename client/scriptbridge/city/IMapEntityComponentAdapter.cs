/*
 * Gives native code an IMapEntityComponent whose behaviour comes from a script object. The factory
 * builds an Adaptor, and the inherited instance is what its members are asked on. An interface
 * brings no base implementation to fall back on, so unanswered reads yield 0, null or false and
 * unanswered calls do nothing. The adaptor stores no property values itself.
 */
using Cinderhold.Interpreter;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>Adaptor for script components of a map object.</summary>
public class IMapEntityComponentAdapter()
    : AdaptorFactory<IMapEntityComponent, IMapEntityComponentAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? script) : InterfaceAdaptor(script), IMapEntityComponent
    {
        private ForwardedMember mTypeGet = new("get_type") { IsOwn = true, IsOpen = true };
        private ForwardedMember mDataGet = new("get_data") { IsOwn = true, IsOpen = true };
        private ForwardedMember mDataSet = new("set_data") { IsOwn = true, IsOpen = true };
        private ForwardedMember mCanShowGet = new("get_canShow") { IsOwn = true, IsOpen = true };
        private ForwardedMember mRefreshOnEntityAppearGet = new("get_refreshOnEntityAppear") { IsOwn = true, IsOpen = true };
        private ForwardedMember mInitializedGet = new("get_initialized") { IsOwn = true, IsOpen = true };
        private ForwardedMember mInitializedSet = new("set_initialized") { IsOwn = true, IsOpen = true };
        private ForwardedMember mOnAdd = new("OnAdd");
        private ForwardedMember mOnReinitialize = new("OnReinitialize");
        private ForwardedMember mOnRecycle = new("OnRecycle");
        private ForwardedMember mOnUpdateCameraDistance = new("OnUpdateCameraDistance");
        private ForwardedMember mOnAppear = new("OnAppear");
        private ForwardedMember mOnDisappear = new("OnDisappear");

        /// <summary>
        /// A script answer of 0 and a missing answer look the same to the caller. The cast is there
        /// to make the fallback a byte like the answer.
        /// </summary>
        public byte type => mTypeGet.Ask(instance, out byte value) ? value : (byte)0;

        /// <summary>
        /// No copy is kept here: a write that the script does not take is lost, and each read asks
        /// the script again.
        /// </summary>
        public object? data
        {
            get => mDataGet.Ask(instance, out object? value) ? value : null;
            set => mDataSet.Call(instance, value);
        }

        /// <summary>
        /// Both the answer and its value must be true, so a silent script keeps the component
        /// hidden.
        /// </summary>
        public bool canShow => mCanShowGet.Ask(instance, out bool value) && value;

        public bool refreshOnEntityAppear => mRefreshOnEntityAppearGet.Ask(instance, out bool value) && value;

        /// <summary>
        /// Stays false until the script itself reports true; setting it to true has no effect here
        /// if set_initialized is not taken.
        /// </summary>
        public bool initialized
        {
            get => mInitializedGet.Ask(instance, out bool value) && value;
            set => mInitializedSet.Call(instance, value);
        }

        /// <summary>
        /// The result of Call is ignored in this and the following methods, because there is no
        /// other implementation to run.
        /// </summary>
        public void OnAdd(LodEntity entity) => mOnAdd.Call(instance, entity);

        public void OnReinitialize(LodEntity entity) => mOnReinitialize.Call(instance, entity);

        public void OnRecycle(LodEntity entity) => mOnRecycle.Call(instance, entity);

        public void OnUpdateCameraDistance(LodEntity entity, float distance, int lod) =>
            mOnUpdateCameraDistance.Call(instance, entity, distance, lod);

        public void OnAppear() => mOnAppear.Call(instance);

        public void OnDisappear() => mOnDisappear.Call(instance);
    }
}
