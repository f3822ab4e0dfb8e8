/*
 * Holds the fog, sprite shadow and shadow camera settings and applies them. OnCreated registers
 * the first instance and finds the camera on the same object; OnFirstFrame then places the camera
 * for Scene_1 and writes both groups of global shader values. After that, nothing here runs each
 * frame, so a changed fog or sprite shadow profile takes effect when its update method is called
 * again.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sets the shader values of the fog and of the shadows in battles, and places the shadow camera for each type of scene.</summary>
public class GlobalShadow : Component
{
    public enum SceneType { Scene_1, Scene_2, Scene_3, Scene_4, Scene_5, Scene_6, none }

    /// <summary>
    /// Powers of two, so that levels can be combined: x1 with x3 gives 5.
    /// </summary>
    [Flags]
    public enum ShadowLevel { x1 = 1, x2 = 2, x3 = 4, x4 = 8 }

    [Authored]
    public struct SceneShadowCamProfile
    {
        public SceneType type;
        public Vector3 position, rotation;
        /// <summary>The orthographic size of the camera; 0 for the usual one.</summary>
        public float cameraSize;
    }

    [Authored]
    public struct GameFogGlobalSetting
    {
        public Color FogColor;
        public Vector2 FogTextureTiling, FogNoiseTiling;
        public Vector3 FogParams;
        /// <summary>
        /// FogStep must lie strictly between 0 and 1, because UpdateFogParams divides by it and by
        /// 1 minus it.
        /// </summary>
        public float FogFlowSpeed, FogFlowIntensity, FogEdge, FogAlpha, FogXSpeed, FogYSpeed, FogLumenance,
            FogPower, FogStep, FogInnerMin, FogInnerMax, FogOuterMin, FogOuterMax;
    }

    [Authored]
    public struct Match3ParticleEffectShadow
    {
        public float s_SpriteShadowFadeInSpeed;
        public Color s_SpriteShadowColor;
        public Vector2 s_SpriteShadowOffset;
    }

    /// <summary>Describes a member of the profiles.</summary>
    public class GlobalRenderConfigAttribute(string description) : Attribute
    {
        public string description = description;
    }

    private const float UsualSize = 0.36f;

    private Camera? _Camera;
    public RenderTexture? m_target;
    public Shader? m_shadowShader;
    public GameFogGlobalSetting m_globalFogProfile;
    public Match3ParticleEffectShadow m_match3ShadowProfile;
    public SceneShadowCamProfile[] m_sceneShadowCamProfile = [];
    /// <summary>
    /// Starts as none so that the first request for a real scene type is not taken for a repeat.
    /// </summary>
    [NotAuthored] public SceneType lastSceneType = SceneType.none;

    public static GlobalShadow? Instance { get; set; }

    public static void ResetStatic() => Instance = null;

    public void SetShadowCameraProfile(SceneType sceneType)
    {
        if (sceneType == lastSceneType) return;
        lastSceneType = sceneType;
        // The first profile of the type wins. Without one, the camera keeps its place, though the
        // type is already recorded as the last.
        int at = Array.FindIndex(m_sceneShadowCamProfile, profile => profile.type == sceneType);
        if (at < 0 || _Camera == null) return;
        var found = m_sceneShadowCamProfile[at];
        (_Camera.Transform.LocalPosition, _Camera.Transform.LocalEulerAngles) = (found.position, found.rotation);
        _Camera.OrthographicSize = found.cameraSize == 0 ? UsualSize : found.cameraSize;
    }

    public void UpdateFogParams()
    {
        var fog = m_globalFogProfile;
        var all = Shader.Globals;
        all.SetVector("_FogPowerFactor", new Vector4(fog.FogParams, 0));
        all.SetFloat("_FogOpaque", fog.FogAlpha);
        all.SetFloat("_FogEdge", fog.FogEdge);
        all.SetFloat("_FogFlowSpeed", fog.FogFlowSpeed);
        all.SetFloat("_FogFlowIntensity", fog.FogFlowIntensity);
        all.SetColor("_FogColor", fog.FogColor);
        all.SetVector("_FogTextureTiling", new Vector4(fog.FogTextureTiling, 0, 0));
        all.SetVector("_FogNoiseTiling", new Vector4(fog.FogNoiseTiling, 0, 0));
        all.SetFloat("_YSpeed", fog.FogYSpeed);
        all.SetFloat("_XSpeed", fog.FogXSpeed);
        all.SetFloat("_FogLumenance", fog.FogLumenance);
        all.SetFloat("_PowFactor", fog.FogPower);
        all.SetFloat("_Step", fog.FogStep);
        all.SetFloat("_Step0Min", fog.FogOuterMin);
        all.SetFloat("_Step1Min", fog.FogInnerMin);
        // Each range is divided by the share of the 0 to 1 scale it covers. With a step of 0.25,
        // an outer range from 0.2 to 0.8 gives 0.6 / 0.75 = 0.8, and an inner range from 0.1 to
        // 0.6 gives 0.5 / 0.25 = 2.
        all.SetFloat("_Stepv1", (fog.FogOuterMax - fog.FogOuterMin) / (1 - fog.FogStep));
        all.SetFloat("_Stepv2", (fog.FogInnerMax - fog.FogInnerMin) / fog.FogStep);
    }

    public void UpdateMatch3ShadowParams()
    {
        var all = Shader.Globals;
        all.SetVector("_ShadowMatch3Offset", new Vector4(m_match3ShadowProfile.s_SpriteShadowOffset, 0, 0));
        all.SetColor("_ShadowMatch3Color", m_match3ShadowProfile.s_SpriteShadowColor);
        all.SetFloat("_ShadowFadeInSpeed", m_match3ShadowProfile.s_SpriteShadowFadeInSpeed);
    }

    private void OnCreated()
    {
        // A later instance does not replace one that is already registered.
        if (Instance == null) Instance = this;
        _Camera = GetComponent<Camera>();
    }

    private void OnFirstFrame()
    {
        SetShadowCameraProfile(SceneType.Scene_1);
        UpdateFogParams();
        UpdateMatch3ShadowParams();
    }
}
