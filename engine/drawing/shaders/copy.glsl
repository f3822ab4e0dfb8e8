#pragma shader Engine/Copy
#pragma property _MainTex texture white
#pragma blend none
#ifdef FRAGMENT
uniform sampler2D _MainTex;
void main()
{
    result = texture(_MainTex, uv);
}
#endif
