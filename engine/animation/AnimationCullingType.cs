namespace Cinderhold.Engine;

/// <summary>Whether an animation goes on while no camera sees its object.</summary>
public enum AnimationCullingType { AlwaysAnimate, BasedOnRenderers }
