#pragma shader Map/Lit
// A picture on the map, in the light of the hour. Windows and fire, known by their full red and little blue, keep their own light.
#pragma property _MainTex texture white
#pragma property _Color 1 1 1 1
#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _Color, _LightColor;
void main()
{
    result = texture(_MainTex, uv) * color * _Color;
    float glow = smoothstep(0.9, 1.0, result.r) * smoothstep(0.38, 0.46, result.r - result.b);
    result.rgb *= mix(_LightColor.rgb, vec3(1.0), glow);
}
#endif
