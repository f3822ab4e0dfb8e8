using System;

namespace Cinderhold;

/// <summary>An item and its count.</summary>
public sealed class ItemEventArgs(object? obj, int quantity) : EventArgs
{
    public object? body = obj;
    public int quantity = quantity;
}
