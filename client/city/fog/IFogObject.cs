namespace Cinderhold;

/// <summary>A patch of fog over the town.</summary>
public interface IFogObject
{
    FogObjectType type { get; }
    FogConfigVO? config { get; set; }

    /// <summary>Places the object as its config says.</summary>
    void ApplayObjectParams();
    void Load();
    void UnLoad();
    void Appear();
    void FadeOut();
    void FadeIn();
    void PlayAnim(int animId);
    void Disappear();

    /// <summary>Tells the shaders which areas are unlocked.</summary>
    void RefreshUnlockMark();
}
