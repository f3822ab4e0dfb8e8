namespace Cinderhold.Engine;

/// <summary>Whether something also moves while nobody sees it.</summary>
public enum AnimationCullingType { AlwaysAnimate, BasedOnRenderers }
