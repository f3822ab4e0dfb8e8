/*
 * Lets native menu code play animations written in script. Target and speed have no copy here:
 * reads and writes both go to the script object, so a value it does not take is lost. The play
 * methods hand over delay and callback and report whether the script says it plays.
 */
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script animations that show and hide menu items.</summary>
public class IPopupMenuItemAnimationAdapter() : AdaptorFactory<IPopupMenuItemAnimation, IPopupMenuItemAnimationAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IPopupMenuItemAnimation
    {
        private ForwardedMember
            mTargetGet = new("get_target") { IsOwn = true, IsOpen = true },
            mTargetSet = new("set_target") { IsOwn = true, IsOpen = true },
            mSpeedGet = new("get_speed") { IsOwn = true, IsOpen = true },
            mSpeedSet = new("set_speed") { IsOwn = true, IsOpen = true },
            mPlayForward = new("PlayForward") { IsOpen = true },
            mPlayBackward = new("PlayBackward") { IsOpen = true },
            mGoFront = new("GoFront") { IsOwn = true, IsOpen = true },
            mGoEnd = new("GoEnd") { IsOwn = true, IsOpen = true };

        public SceneObject? target
        {
            get => mTargetGet.Ask(instance, out SceneObject? target) ? target : null;
            set => mTargetSet.Call(instance, value);
        }

        public float speed
        {
            // Without an answer the speed reads as 0, even after a write.
            get => mSpeedGet.Ask(instance, out float speed) ? speed : 0;
            set => mSpeedSet.Call(instance, value);
        }

        /// <summary>
        /// This method does not invoke the callback itself. If the script gives no answer, the
        /// result is false and the callback is not run from here, so a caller should not wait for
        /// it.
        /// </summary>
        public bool PlayForward(float delay, MenuAnimationCallback? callback) => mPlayForward.Ask(instance, delay, callback, out bool plays) && plays;
        public bool PlayBackward(float delay, MenuAnimationCallback? callback) => mPlayBackward.Ask(instance, delay, callback, out bool plays) && plays;
        public void GoFront() => mGoFront.Call(instance);
        public void GoEnd() => mGoEnd.Call(instance);
    }
}
