#pragma shader Map/FogPatch
// A square of thin fog. As _revealProgress grows it burns off from the middle, behind a ragged line of embers.
// EDGE is a border mesh of the thick fog: its u says how much fog is left.
#pragma queue 2300
#pragma keywords EDGE
#pragma property _Color 1 1 1 1
#pragma property _Tint 0.56 0.77 0.72 0.2
#pragma property _TillingOffset 0.2 0.2 0 0
#pragma property _revealProgress 0
#ifdef FRAGMENT
uniform vec4 _Color, _Tint, _TillingOffset, _FogColor, _LightColor;
uniform float _revealProgress;
void main()
{
#ifdef EDGE
    result = vec4(_FogColor.rgb * _LightColor.rgb, uv.x) * _Color;
#else
    vec2 pattern = (uv * _TillingOffset.xy + _TillingOffset.zw) * 110.0;
    float ragged = sin(pattern.x + 2.0 * sin(pattern.y * 0.7)) * sin(pattern.y + _Time.y * 3.0) * 0.045;
    float ahead = length(uv - 0.5) + ragged + 0.16 - _revealProgress * 0.95;
    vec2 inside = smoothstep(0.0, 0.04, 0.5 - abs(uv - 0.5));
    vec4 fog = vec4(_Tint.rgb * _LightColor.rgb, _Tint.a);
    vec4 embers = ahead < 0.025 ? vec4(1.0, 0.78, 0.35, 1.0) : vec4(0.95, 0.42, 0.16, 0.85);
    result = (ahead < 0.065 ? embers : fog) * _Color;
    result.a *= step(0.0, ahead) * inside.x * inside.y;
#endif
}
#endif
