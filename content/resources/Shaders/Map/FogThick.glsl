#pragma shader Map/FogThick
// The thick fog over locked areas. Where the fog is merged, _mapsTex says how much of it lies under each pixel.
#pragma queue 2200
#pragma property _Color 1 1 1 1

varying vec4 onScreen;

#ifdef VERTEX
void main()
{
    gl_Position = onScreen = _WorldToClip * (_ObjectToWorld * vec4(vertexPosition, 1.0));
}
#endif

#ifdef FRAGMENT
uniform sampler2D _mapsTex;
uniform vec4 _Color, _FogColor, _LightColor;
uniform float _FogOpaque;
void main()
{
    float thickness = texture(_mapsTex, onScreen.xy / onScreen.w * 0.5 + 0.5).r;
    result = vec4(_FogColor.rgb * _LightColor.rgb, thickness * _FogOpaque) * _Color;
}
#endif
