using System;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Fx;

public sealed class BackgroundTests : IDisposable
{
    private readonly World _world = new();

    public void Dispose()
    {
        GlobalShadow.ResetStatic();
        _world.Dispose();
    }

    [Fact]
    public void The_shadow_camera_stands_where_the_kind_of_scene_wants_it()
    {
        var at = new SceneObject("shadow", active: false);
        var camera = at.AddComponent<Camera>();
        var shadow = at.AddComponent<GlobalShadow>();
        shadow.m_sceneShadowCamProfile =
        [
            new() { type = GlobalShadow.SceneType.Scene_1, position = new Vector3(1, 2, 3) },
            new() { type = GlobalShadow.SceneType.Scene_4, position = new Vector3(4, 5, 6), cameraSize = 7 },
        ];
        shadow.m_globalFogProfile.FogOuterMin = 1;
        shadow.m_globalFogProfile.FogOuterMax = 3;
        shadow.m_globalFogProfile.FogStep = 0.5f;
        at.SetActive(true);
        _world.Step();
        Assert.Equal((new Vector3(1, 2, 3), 0.36f), (at.Transform.LocalPosition, camera.OrthographicSize));
        Assert.Equal(4, Shader.Globals.GetFloat("_Stepv1"));

        shadow.SetShadowCameraProfile(GlobalShadow.SceneType.Scene_2); // has none: all stays
        shadow.SetShadowCameraProfile(GlobalShadow.SceneType.Scene_4);
        Assert.Equal((new Vector3(4, 5, 6), 7f), (at.Transform.LocalPosition, camera.OrthographicSize));
    }

    [Fact]
    public void Texture_coordinates_arrive_in_a_shader_without_a_main_texture()
    {
        var shader = Shader.Find("Engine/StandIn")!; // has no texture at all
        Assert.Equal(new Vector4(1, 1, 0, 0), new Material(shader).GetVector("_MainTex_ST"));
    }
}
