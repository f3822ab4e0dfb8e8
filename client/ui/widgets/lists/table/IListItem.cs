using System;
using System.Numerics;

namespace Cinderhold;

/// <summary>A row of a <see cref="KListView"/>. The implementing class must be a component.</summary>
public interface IListItem
{
    ListContent? listContent { get; set; }
    object? Data { get; set; }
    bool Visible { get; set; }
    int ItemIndex { get; set; }
    float Width { get; }
    float Height { get; }

    /// <summary>The position of the row's top edge in a vertical list, or of its left edge in a horizontal one.</summary>
    Vector3 Position { get; set; }

    KListView? ListView { get; set; }

    /// <summary>The type of the row. Rows can be reused for other rows of the same type.</summary>
    string Type { get; }

    bool IsChecked();
    void EnterEditMod(bool needAnimation);
    void QuitEditMod(bool needAnimation);
    void OnCheck(bool isChecked);
}
