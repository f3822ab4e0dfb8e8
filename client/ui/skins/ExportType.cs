namespace Cinderhold;

/// <summary>The kind of template to which a skin belongs.</summary>
public enum ExportType
{
    Normal = 0,
    Popup = 1,
    ItemRenderer = 2,
    Component = 3,
}
