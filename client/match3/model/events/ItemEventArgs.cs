using System;

namespace Cinderhold;

/// <summary>An item of a list and how many of it.</summary>
public sealed class ItemEventArgs(object? obj, int quantity) : EventArgs
{
    public object? body = obj;
    public int quantity = quantity;
}
