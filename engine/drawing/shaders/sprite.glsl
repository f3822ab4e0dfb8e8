#pragma shader Engine/Sprite
#pragma property _MainTex texture white
#pragma property _Color 1 1 1 1
#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _Color;
void main()
{
    result = texture(_MainTex, uv) * color * _Color;
}
#endif
