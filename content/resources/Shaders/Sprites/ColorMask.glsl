#pragma shader Sprites/ColorMask
// Dyes a grey picture: its lights stay, its color is on the way from one to another.
#pragma property _MainTex texture white
#pragma property _Color 1 1 1 1
#pragma property _ColorMaskFrom 1 1 1 1
#pragma property _ColorMaskTo 1 1 1 1
#pragma property _Blend 0
#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _Color, _ColorMaskFrom, _ColorMaskTo;
uniform float _Blend;
void main()
{
    result = texture(_MainTex, uv) * color * _Color;
    result.rgb *= mix(_ColorMaskFrom.rgb, _ColorMaskTo.rgb, _Blend);
}
#endif
