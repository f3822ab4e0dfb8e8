using System;

namespace Cinderhold;

/// <summary>The pool under the name that scripts call it by.</summary>
public class ObjectPool2Hotfix<T>(int capacity = -1, Func<T>? factory = null) : ObjectPool2<T>(capacity, factory) where T : class, IDisposable, new();
