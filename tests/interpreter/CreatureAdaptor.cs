using System;
using Cinderhold.Interpreter;
using Cinderhold.SampleHost;

namespace Cinderhold.Tests.Interpreter;

/// <summary>An adaptor like those of the script host: a native creature whose virtual members call the script's override first.</summary>
public sealed class CreatureAdaptor : ScriptAdaptorFactory
{
    public override Type NativeBaseType => typeof(Creature);

    public override Type InstanceType => typeof(Adaptor);

    public override object CreateInstance(ScriptDomain domain, ScriptObject instance) => new Adaptor(domain, instance);

    public sealed class Adaptor(ScriptDomain domain, ScriptObject instance) : Creature, ScriptAdaptorInstance
    {
        private readonly object?[] _one = new object?[1], _two = new object?[2];
        private ScriptMethod? _hit, _shout, _getHealth, _check;
        private bool _hitGot, _shoutGot, _getHealthGot, _checkGot, _isHitInvoking, _isShoutInvoking;

        public ScriptObject ScriptObject => instance;

        public override int Health
        {
            get
            {
                if (!_getHealthGot) (_getHealth, _getHealthGot) = (instance.Type.GetMethod("get_Health"), true);
                return _getHealth == null ? base.Health : (int)domain.Invoke(_getHealth, instance)!;
            }
        }

        public override int Hit(int damage)
        {
            if (!_hitGot) (_hit, _hitGot) = (instance.Type.GetMethod("Hit", 1), true);
            if (_hit == null || _isHitInvoking) return base.Hit(damage);
            _isHitInvoking = true;
            try
            {
                _one[0] = damage;
                return (int)domain.Invoke(_hit, instance, _one)!;
            }
            finally
            {
                _isHitInvoking = false;
            }
        }

        public override string Shout(string word)
        {
            if (!_shoutGot) (_shout, _shoutGot) = (instance.Type.GetMethod("Shout", 1), true);
            if (_shout == null || _isShoutInvoking) return base.Shout(word);
            _isShoutInvoking = true;
            try
            {
                _one[0] = word;
                return (string)domain.Invoke(_shout, instance, _one)!;
            }
            finally
            {
                _isShoutInvoking = false;
            }
        }

        public override bool Check(string text, out string error)
        {
            if (!_checkGot) (_check, _checkGot) = (instance.Type.GetMethod("Check", 2), true);
            if (_check == null) return base.Check(text, out error);
            (_two[0], _two[1]) = (text, null);
            bool passes = (bool)domain.Invoke(_check, instance, _two)!;
            error = (string)_two[1]!;
            return passes;
        }
    }
}
