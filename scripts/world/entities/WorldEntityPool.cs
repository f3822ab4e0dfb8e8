using System;
using ZAD.Framework.Map;

/// <summary>The pool for one kind of the world's entities.</summary>
public sealed class WorldEntityPool(Func<object> create) : MapEntityPool
{
    public override MapEntity Create() => (MapEntity)create();
}
