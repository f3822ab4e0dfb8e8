#pragma shader Map/Building
// A building in the light of the hour, like Map/Lit. An alpha above 1 in _Color makes it shine, and a selected one has an outline.
#pragma property _MainTex texture white
#pragma property _Color 1 1 1 1
#pragma property _OutlineColor 1 0.78 0.35 1
#pragma property _OutlineWidth 0
#pragma keywords OUTLINE_ON
#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _Color, _LightColor, _OutlineColor;
uniform float _OutlineWidth;

// The shadow on the ground and the shine of a fire are faint, and get no outline.
float solid(vec2 at) { return smoothstep(0.6, 0.9, texture(_MainTex, at).a); }

void main()
{
    result = texture(_MainTex, uv) * color;
    float glow = smoothstep(0.9, 1.0, result.r) * smoothstep(0.38, 0.46, result.r - result.b);
    result.rgb *= mix(_LightColor.rgb, vec3(1.0), glow) * _Color.rgb * max(_Color.a, 1.0);
    result.a *= min(_Color.a, 1.0);
#ifdef OUTLINE_ON
    // The width is in pixels of a drawing that is 256 wide.
    vec2 size = vec2(textureSize(_MainTex, 0));
    vec2 reach = _OutlineWidth / 256.0 * vec2(1.0, size.x / size.y);
    float around = 0.0;
    for (int i = 0; i < 12; i++) around = max(around, solid(uv + reach * vec2(cos(i * 0.5236), sin(i * 0.5236))));
    result = mix(result, _OutlineColor, around * (1.0 - solid(uv)));
#endif
}
#endif
