/*
 * Lets a script object serve as the pool that creates map entities. Create depends wholly on the
 * script, while the cache count falls back to the native default.
 */
using Cinderhold.Interpreter;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>Adaptor for script pools of map entities.</summary>
public class MapEntityPoolAdapter() : AdaptorFactory<MapEntityPool, MapEntityPoolAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : MapEntityPool, ScriptAdaptorInstance
    {
        private ForwardedMember
            mDefaultCacheCountGet = new("get_defaultCacheCount") { IsOwn = true, IsOpen = true },
            mCreate = new("Create") { IsOpen = true };

        public Adaptor(ScriptObject? instance = null)
        {
            ScriptObject = instance;
            // The base constructor has already run, so _root has to exist by now. Without a script
            // object it keeps its name.
            if (instance != null) _root.Name = "ILRecycledEntity Root:" + instance.Type.FullName;
        }

        public ScriptObject? ScriptObject { get; }

        public override int defaultCacheCount => mDefaultCacheCountGet.Ask(ScriptObject, out int count) ? count : base.defaultCacheCount;
        /// <summary>
        /// The null! just quiets the compiler: without an answer the caller receives null.
        /// </summary>
        public override MapEntity Create() => mCreate.Ask(ScriptObject, out MapEntity entity) ? entity : null!;
    }
}
