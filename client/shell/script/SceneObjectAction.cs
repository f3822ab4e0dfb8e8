using Cinderhold.Engine;

namespace Bastide.ScriptEngine.Delegates;

/// <summary>A script callback that takes a scene object.</summary>
public delegate void SceneObjectAction(SceneObject obj);
