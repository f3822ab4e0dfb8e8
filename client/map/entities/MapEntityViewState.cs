namespace ZAD.Framework.Map;

/// <summary>How closely an entity is looked at.</summary>
public enum MapEntityViewState { None, CityInteractive, UnInteractive, Near, Middle, Far, StateCount }
