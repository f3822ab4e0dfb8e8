using System;
using ZAD.Framework.Map;

/// <summary>The pool of one kind of entity of the world.</summary>
public sealed class WorldEntityPool(Func<object> create) : MapEntityPool
{
    public override MapEntity Create() => (MapEntity)create();
}
