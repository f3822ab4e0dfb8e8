using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Loads the chat's assets from the package.</summary>
public static class ChatRes
{
    /// <summary>Loads a template and calls back at once; with null if it does not exist.</summary>
    public static void Load<T>(string name, Action<T?> callback) where T : EngineObject => callback(BuiltInAssets.Load<T>(name));
}
