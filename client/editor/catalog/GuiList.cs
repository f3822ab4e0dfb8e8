/*
 * Keeps the options of a menu with two kinds of selection: currentIndex for a single choice, and a
 * flag in each item for toggles. Add and the enumerator let collection expressions such as
 * [new("a", id)] build a list.
 */
using System.Collections;
using System.Collections.Generic;

namespace ZMatch3Editor;

/// <summary>The options of a toolbar or of a list of toggles, with the designer's selection.</summary>
public sealed class GuiList<T> : IEnumerable<GuiList<T>.Item>
{
    public sealed class Item(string name, T id, bool selected = false, string value = "")
    {
        public string name = name;
        public string value = value;
        public bool selected = selected;
        public T id = id;
    }

    public int currentIndex;
    public readonly List<string> names = [];
    public readonly List<Item> items = [];

    public int count => items.Count;

    public void Add(string name, T id, bool selected = false, string value = "") => Add(new Item(name, id, selected, value));

    public void Add(Item item)
    {
        // Both lists must grow together, since one index serves both. The caption is copied, so
        // renaming an item later leaves names unchanged.
        names.Add(item.name);
        items.Add(item);
    }

    /// <summary>
    /// Throws on an empty list, as currentIndex starts at 0.
    /// </summary>
    public T GetId() => GetId(currentIndex);
    public T GetId(int index) => items[index].id;
    public bool IsSelected(int index) => items[index].selected;
    public string GetValue(int index) => items[index].value;
    public Item GetItem(int index) => items[index];

    public IEnumerator<Item> GetEnumerator() => items.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
