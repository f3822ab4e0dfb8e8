namespace Cinderhold.Engine;

/// <summary>Gives the objects directly below it their places: the common base of grids, tables and their like.</summary>
public class WidgetContainer : Component;
