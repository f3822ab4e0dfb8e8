#pragma shader UI/LessonDark
// Covers the screen but for the shapes of the screen mask.
#pragma property _MainTex texture white
#pragma property _Color 1 1 1 1
#ifdef FRAGMENT
uniform sampler2D _MainTex, _shapeMaskTex;
uniform vec4 _Color;
void main()
{
    result = texture(_MainTex, uv) * color * _Color;
    result.a *= 1.0 - texture(_shapeMaskTex, gl_FragCoord.xy * _ScreenSize.zw).r;
}
#endif
