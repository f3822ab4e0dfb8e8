#pragma shader ZAD/Lake
// A lake, with waves that drift to the right and fade. A Water component moves them: the waves' offset is their way, and the foam's
// their age.
#pragma queue 1150
#pragma property _Shore texture white
#pragma property _MainTex texture white
#pragma property _WaveTex texture white
#pragma property _FoamTex texture white
#ifdef FRAGMENT
uniform sampler2D _Shore;
uniform vec4 _WaveTex_ST, _FoamTex_ST, _LightColor;
void main()
{
    result = texture(_Shore, uv);
    float isWater = step(0.2, result.b - result.r) * step(result.g, 0.45);
    float row = floor(uv.y * 9.0), chance = fract(sin(row * 12.9) * 43.7);
    float along = (uv.x - _WaveTex_ST.z) * 3.0 + chance + uv.y * -1.5;
    float wave = step(fract(along), 0.32) * step(fract(uv.y * 9.0), 0.19);
    float age = _FoamTex_ST.z + chance * 3.0 + mod(floor(along), 3.0) / 3.0;
    result.rgb = mix(result.rgb, vec3(0.49, 0.733, 0.784), isWater * wave * 0.7 * max(0.0, sin(age * 6.2832) + 0.3)) * _LightColor.rgb;
}
#endif
