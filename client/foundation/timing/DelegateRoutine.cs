using Cinderhold.Engine;

namespace Framework.Util;

/// <summary>A component that only hosts routines.</summary>
public class DelegateRoutine : Component;
