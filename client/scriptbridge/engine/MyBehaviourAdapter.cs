/*
 * Runs a script object as an engine component by passing creation, first frame and frame events to
 * it. Two orders of setup work: the constructor can receive the script object, or the
 * parameterless constructor runs first and Bind supplies the object later. In the second case
 * OnCreated may run while ScriptObject is still null, so Bind repeats it.
 */
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Adaptor for script components. The engine may create the native component first; its script object is bound to it later.
/// </summary>
public class MyBehaviourAdapter() : AdaptorFactory<Component, MyBehaviourAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : Component, ILateAdaptor
    {
        private ForwardedMember
            mOnCreated = new("OnCreated") { IsOwn = true, IsOpen = true },
            mOnFirstFrame = new("OnFirstFrame") { IsOwn = true, IsOpen = true },
            mOnFrame = new("OnFrame") { IsOwn = true, IsOpen = true },
            mTransformGet = new("get_Transform") { IsOwn = true, IsOpen = true };

        /// <summary>
        /// Set by an OnCreated call that found no script object, and read by Bind to decide whether
        /// to replay it.
        /// </summary>
        private bool _missedCreation;

        public Adaptor()
        {
        }

        public Adaptor(ScriptObject instance) => ScriptObject = instance;

        public ScriptObject? ScriptObject { get; set; }

        public new Transform? Transform => mTransformGet.Ask(ScriptObject, out Transform transform) ? transform : null;

        public void Bind(ScriptType type)
        {
            // The callback has to assign ScriptObject before the next line, because the replayed
            // OnCreated reads that property.
            type.CreateInstance(this, script => ScriptObject = script);
            if (_missedCreation) OnCreated();
        }

        private void OnCreated()
        {
            // A replay with a script object present resets this to false, so a later Bind does not
            // replay again.
            _missedCreation = ScriptObject == null;
            mOnCreated.Call(ScriptObject);
        }

        private void OnFirstFrame() => mOnFirstFrame.Call(ScriptObject);
        private void OnFrame() => mOnFrame.Call(ScriptObject);

        public override string ToString() => (ScriptObject == null ? null : ScriptText.Of(ScriptObject)) ?? base.ToString();
    }
}
