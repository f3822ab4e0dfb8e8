namespace Cinderhold;

/// <summary>A part of the fog above the town.</summary>
public interface IFogObject
{
    FogObjectType type { get; }
    FogConfigVO? config { get; set; }

    /// <summary>Applies the position and the settings of the configuration.</summary>
    void ApplayObjectParams();
    void Load();
    void UnLoad();
    void Appear();
    void FadeOut();
    void FadeIn();
    void PlayAnim(int animId);
    void Disappear();

    /// <summary>Passes the unlocked areas to the shaders.</summary>
    void RefreshUnlockMark();
}
