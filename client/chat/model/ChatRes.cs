using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What the chat loads of the packaged assets.</summary>
public static class ChatRes
{
    /// <summary>Calls at once, with the template itself; null when there is none.</summary>
    public static void Load<T>(string name, Action<T?> callback) where T : EngineObject => callback(BuiltInAssets.Load<T>(name));
}
