using Cinderhold.Engine;

namespace Bastide.ScriptEngine.Delegates;

/// <summary>What scripts do with an object.</summary>
public delegate void SceneObjectAction(SceneObject obj);
