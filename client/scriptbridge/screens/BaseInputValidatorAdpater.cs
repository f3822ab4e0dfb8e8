using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that validate the player's text input.</summary>
public class BaseInputValidatorAdpater() : AdaptorFactory<BaseInputValidator, BaseInputValidatorAdpater.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : BaseInputValidator, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        private ForwardedMember
            mTypeGet = new("get_type") { IsOwn = true },
            mDefaultTipGet = new("get_defaultTip") { IsOwn = true },
            mMinCharGet = new("get_minChar") { IsOwn = true },
            mMaxCharGet = new("get_maxChar") { IsOwn = true },
            mCheckValidation = new("CheckValidation");

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        public override string type => mTypeGet.Ask(instance, out string type) ? type : "";
        public override string defaultTip => mDefaultTipGet.Ask(instance, out string tip) ? tip : "";
        public override int minChar => mMinCharGet.Ask(instance, out int count) ? count : base.minChar;
        public override int maxChar => mMaxCharGet.Ask(instance, out int count) ? count : base.maxChar;

        public override bool CheckValidation(string? str, out string? error)
        {
            error = null;
            return !mCheckValidation.Ask(instance, str, ref error, out bool isValid) || isValid;
        }
    }
}
