#pragma shader Map/FogThick
// The thick fog over locked areas. Where the fog is merged, _mapsTex says how much of it lies under each pixel.
#pragma queue 2200
#pragma property _Color 1 1 1 1
#ifdef FRAGMENT
uniform sampler2D _mapsTex;
uniform vec4 _Color, _FogColor, _LightColor;
uniform float _FogOpaque;
void main()
{
    float thickness = texture(_mapsTex, gl_FragCoord.xy * _ScreenSize.zw).r;
    result = vec4(_FogColor.rgb * _LightColor.rgb, thickness * _FogOpaque) * _Color;
}
#endif
