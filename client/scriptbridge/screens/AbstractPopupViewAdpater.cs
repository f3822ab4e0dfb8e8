using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script popups that are created from a template.</summary>
public class AbstractPopupViewAdpater() : AdaptorFactory<AbstractPopupView, AbstractPopupViewAdpater.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : AbstractPopupView, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        private ForwardedMember
            mPopupAnimationGet = new("get_popupAnimation"),
            mDispose = new("Dispose"),
            mBeforeEnter = new("BeforeEnter"),
            mBeforeExit = new("BeforeExit"),
            mDoBeforeEnter = new("DoBeforeEnter"),
            mDoAfterEnter = new("DoAfterEnter"),
            mDoBeforeExit = new("DoBeforeExit"),
            mDoAfterExit = new("DoAfterExit");

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        public override BasePopupAnimation? popupAnimation =>
            mPopupAnimationGet.Ask(instance, out BasePopupAnimation? animation) ? animation : base.popupAnimation;

        public override void Dispose()
        {
            if (!mDispose.Call(instance)) base.Dispose();
        }

        public override void BeforeEnter()
        {
            if (!mBeforeEnter.Call(instance)) base.BeforeEnter();
        }

        public override void BeforeExit()
        {
            if (!mBeforeExit.Call(instance)) base.BeforeExit();
        }

        public override void DoBeforeEnter() => mDoBeforeEnter.Call(instance);
        public override void DoAfterEnter() => mDoAfterEnter.Call(instance);
        public override void DoBeforeExit() => mDoBeforeExit.Call(instance);
        public override void DoAfterExit() => mDoAfterExit.Call(instance);
    }
}
