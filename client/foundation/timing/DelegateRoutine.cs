using Cinderhold.Engine;

namespace Framework.Util;

/// <summary>Put on an object so that it can host routines.</summary>
public class DelegateRoutine : Component;
