#pragma shader Engine/Text
// Glyphs: the texture holds their opacity alone.
#pragma property _MainTex texture white
#pragma property _Color 1 1 1 1
#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _Color;
void main()
{
    result = color * _Color;
    result.a *= texture(_MainTex, uv).a;
}
#endif
