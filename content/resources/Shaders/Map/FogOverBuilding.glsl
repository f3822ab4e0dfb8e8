#pragma shader Map/FogOverBuilding
// Fog in the shape of a building, over the building itself. _Color only tells how far the fog has faded in, and _MaskSpecial how
// thick it is: less near the won land.
#pragma property _MainTex texture white
#pragma property _Color 0 0 0 1
#pragma property _Tint 1 1 1 1
#pragma property _MaskSpecial 1
#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _Color, _Tint, _LightColor;
uniform float _MaskSpecial;
void main()
{
    result = vec4(_Tint.rgb * _LightColor.rgb, texture(_MainTex, uv).a * _Tint.a * _Color.a * _MaskSpecial);
}
#endif
