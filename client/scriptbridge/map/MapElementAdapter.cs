/*
 * Lets a script object stand as an element of the native quadtree. Each override offers the call
 * to the script and turns to the inherited MapElement when the script does not take it. That
 * choice is made per member and per call, so one element can mix script and native behaviour.
 */
using Cinderhold.Interpreter;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>Adaptor for script elements of the quadtree. OnAsynUpdate and GetDisplayData run on the tree's refresh thread.</summary>
public class MapElementAdapter() : AdaptorFactory<MapElement, MapElementAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : MapElement, ScriptAdaptorInstance
    {
        private ForwardedMember
            mindexGet = new("get_index") { IsOwn = true },
            mindexSet = new("set_index") { IsOwn = true },
            mtypeGet = new("get_type") { IsOwn = true },
            mtypeSet = new("set_type") { IsOwn = true },
            mOnAsynUpdate = new("OnAsynUpdate"),
            mOnReinitialise = new("OnReinitialise"),
            mOnRecycle = new("OnRecycle"),
            mGetDisplayData = new("GetDisplayData");

        public ScriptObject? ScriptObject => instance;

        public override int index
        {
            // The result of Ask decides, not the value: a script index of 0 is returned as 0 and
            // does not lead to base.index.
            get => mindexGet.Ask(instance, out int value) ? value : base.index;
            set
            {
                // Getter and setter are forwarded separately. If the script takes reads but not
                // writes, a written value lands in base.index while reads still return the
                // script's number.
                if (!mindexSet.Call(instance, value)) base.index = value;
            }
        }

        public override int type
        {
            get => mtypeGet.Ask(instance, out int value) ? value : base.type;
            set
            {
                if (!mtypeSet.Call(instance, value)) base.type = value;
            }
        }

        public override void OnAsynUpdate()
        {
            if (!mOnAsynUpdate.Call(instance)) base.OnAsynUpdate();
        }

        public override void OnReinitialise()
        {
            if (!mOnReinitialise.Call(instance)) base.OnReinitialise();
        }

        public override void OnRecycle()
        {
            if (!mOnRecycle.Call(instance)) base.OnRecycle();
        }

        public override void GetDisplayData(VisibleQueue? queue)
        {
            // The queue may be null and is handed on unchanged, so both the script and the native
            // version have to accept that.
            if (!mGetDisplayData.Call(instance, queue)) base.GetDisplayData(queue);
        }
    }
}
