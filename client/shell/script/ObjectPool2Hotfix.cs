using System;

namespace Cinderhold;

/// <summary>An object pool under the name that scripts use.</summary>
public class ObjectPool2Hotfix<T>(int capacity = -1, Func<T>? factory = null) : ObjectPool2<T>(capacity, factory) where T : class, IDisposable, new();
