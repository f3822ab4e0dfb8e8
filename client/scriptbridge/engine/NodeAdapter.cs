/*
 * Places a script object in a native behavior tree as a node. Starting, stopping and the stopped
 * notification each go to the script first, and the native version runs here just when Call
 * returns false.
 */
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script nodes of a behavior tree.</summary>
public class NodeAdapter() : AdaptorFactory<BehaviorNode, NodeAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : BehaviorNode, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        private ForwardedMember mDoStart = new("DoStart"), mDoStop = new("DoStop"), mStopped = new("Stopped");

        /// <summary>
        /// The script type's name becomes the base constructor's argument, so a null instance would
        /// throw here, before the field is set.
        /// </summary>
        public Adaptor(ScriptObject instance) : base(instance.Type.Name) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        protected override void DoStart()
        {
            if (!mDoStart.Call(instance)) base.DoStart();
        }

        protected override void DoStop()
        {
            if (!mDoStop.Call(instance)) base.DoStop();
        }

        protected override void Stopped(bool success)
        {
            if (!mStopped.Call(instance, success)) base.Stopped(success);
        }
    }
}
