using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script views that are created from a template.</summary>
public class BaseScriptViewAdapter() : AdaptorFactory<BaseScriptView, BaseScriptViewAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : BaseScriptView, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        private ForwardedMember mIdGet = new("get_id") { IsOwn = true }, mReplace = new("Replace"), mDispose = new("Dispose");

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        public override string id => mIdGet.Ask(instance, out string id) ? id : base.id;

        public override void Replace(SceneObject viewObj)
        {
            if (!mReplace.Call(instance, viewObj)) base.Replace(viewObj);
        }

        public override void Dispose()
        {
            if (!mDispose.Call(instance)) base.Dispose();
        }
    }
}
