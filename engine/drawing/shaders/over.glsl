#pragma shader Engine/Over
#pragma property _MainTex texture white
#pragma blend premultiplied
#ifdef FRAGMENT
uniform sampler2D _MainTex;
void main()
{
    result = texture(_MainTex, uv);
}
#endif
