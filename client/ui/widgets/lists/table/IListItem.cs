using System;
using System.Numerics;

namespace Cinderhold;

/// <summary>A row of a <see cref="KListView"/>. It must be a component.</summary>
public interface IListItem
{
    ListContent? listContent { get; set; }
    object? Data { get; set; }
    bool Visible { get; set; }
    int ItemIndex { get; set; }
    float Width { get; }
    float Height { get; }

    /// <summary>The row's top edge in a vertical list, its left edge in a horizontal one.</summary>
    Vector3 Position { get; set; }

    KListView? ListView { get; set; }

    /// <summary>Rows of the same type can be reused for each other.</summary>
    string Type { get; }

    bool IsChecked();
    void EnterEditMod(bool needAnimation);
    void QuitEditMod(bool needAnimation);
    void OnCheck(bool isChecked);
}
