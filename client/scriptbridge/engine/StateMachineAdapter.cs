/*
 * Lets a native state machine run a state written in script. The machine's calls to enter, execute
 * and exit go straight to the script object with their arguments, and their results are dropped.
 * No native version is run as a fallback here.
 */
using Cinderhold.Interpreter;
using ZAD.Framework.FSM;

namespace Cinderhold;

/// <summary>Adaptor for script states of a state machine.</summary>
public class StateMachineAdapter() : AdaptorFactory<State, StateMachineAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : State, ScriptAdaptorInstance
    {
        private ForwardedMember
            mIdMethod = new("get_id") { IsOwn = true },
            mEnterMethod = new("OnEnter"),
            mExecuteMethod = new("Execute"),
            mOnExitMethod = new("OnExit");

        public ScriptObject? ScriptObject { get; set; } = instance;

        /// <summary>
        /// States whose script gives no answer share id 0, which a script can also return itself.
        /// </summary>
        public override int id => mIdMethod.Ask(ScriptObject, out int id) ? id : 0;
        public override void OnEnter(StateMachine sm, int prevStateId) => mEnterMethod.Call(ScriptObject, sm, prevStateId);
        public override void Execute(StateMachine sm) => mExecuteMethod.Call(ScriptObject, sm);
        public override void OnExit(StateMachine sm) => mOnExitMethod.Call(ScriptObject, sm);
    }
}
