#pragma shader Sprites/Shadow
// A sprite with its shadow behind it. Where that falls and how strong it is, the components in client/fx/shadows say; its
// color is the same for all (GlobalShadow).
#pragma property _MainTex texture white
#pragma property _Color 1 1 1 1
#pragma property _ShadowMatch3CurrentOffset 0 0 0 0
#pragma property _ShadowFadeInSpeed 1
#pragma property local_scale 1 1 1 1
#pragma property param_scale 1 1 1 1
#pragma pass Shadow
#pragma pass Sprite

varying vec2 uv;
varying vec4 color;

#ifdef VERTEX
uniform vec4 _MainTex_ST, _ShadowMatch3CurrentOffset, local_scale, param_scale;
void main()
{
    vec4 world = _ObjectToWorld * vec4(vertexPosition, 1.0);
#if PASS == 0
    world.xy += _ShadowMatch3CurrentOffset.xy * local_scale.xy * param_scale.xy;
#endif
    uv = vertexUv * _MainTex_ST.xy + _MainTex_ST.zw;
    color = vertexColor;
    gl_Position = _WorldToClip * world;
}
#endif

#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _Color, _ShadowMatch3Color;
uniform float _ShadowFadeInSpeed;
void main()
{
    result = texture(_MainTex, uv) * color * _Color;
#if PASS == 0
    result = vec4(_ShadowMatch3Color.rgb, result.a * _ShadowMatch3Color.a * clamp(_ShadowFadeInSpeed, 0.0, 1.0));
#endif
}
#endif
