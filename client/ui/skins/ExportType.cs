namespace Cinderhold;

/// <summary>What kind of template a skin belongs to.</summary>
public enum ExportType
{
    Normal = 0,
    Popup = 1,
    ItemRenderer = 2,
    Component = 3,
}
