namespace ZAD.Framework.Map;

/// <summary>How close the camera is to an entity.</summary>
public enum MapEntityViewState { None, CityInteractive, UnInteractive, Near, Middle, Far, StateCount }
