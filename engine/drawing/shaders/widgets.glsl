#pragma shader Engine/Widget
// Widgets: seen only within the regions of their panels, and fading at their edges.
#pragma property _MainTex texture white
#pragma property _Color 1 1 1 1
#pragma property _ClipRange0 0.5 0.5 0 0
#pragma property _ClipRange1 0.5 0.5 0 0
#pragma property _ClipRange2 0.5 0.5 0 0
#pragma property _ClipSoftness0 0 0
#pragma property _ClipSoftness1 0 0
#pragma property _ClipSoftness2 0 0
#pragma property _ScanlineData 0 0 0 0
#pragma property _aberration 0
#pragma keywords GRAY HIGHLIGHT _SCAN_EFFECT

varying vec2 uv;
varying vec4 color;
varying vec2 place;

#ifdef VERTEX
uniform vec4 _MainTex_ST;
void main()
{
    vec4 world = _ObjectToWorld * vec4(vertexPosition, 1.0);
    uv = vertexUv * _MainTex_ST.xy + _MainTex_ST.zw;
    color = vertexColor;
    place = world.xy;
    gl_Position = _WorldToClip * world;
}
#endif

#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _Color;
uniform vec4 _ClipRange0, _ClipRange1, _ClipRange2;
uniform vec4 _ClipSoftness0, _ClipSoftness1, _ClipSoftness2;
uniform vec4 _ScanlineData;    // intensity, scale, shift to the side, speed
uniform float _aberration;

// How much is seen at a place of a region: nothing beyond its edges, and all from the soft edge inwards.
float seen(vec4 range, vec4 softness)
{
    vec2 within = place * range.zw + range.xy;
    vec2 fromEdge = 0.5 - abs(within - 0.5);
    vec2 part = clamp(fromEdge / max(softness.xy, vec2(1e-5)), 0.0, 1.0);
    return part.x * part.y;
}

void main()
{
#ifdef _SCAN_EFFECT
    float line = sin((uv.y + _Time.y * _ScanlineData.w) * _ScanlineData.y * 6.2831853);
    vec2 shifted = uv + vec2(line * _ScanlineData.z, 0.0);
    vec4 picture = texture(_MainTex, shifted);
    picture.r = texture(_MainTex, shifted + vec2(_aberration, 0.0)).r;
    picture.b = texture(_MainTex, shifted - vec2(_aberration, 0.0)).b;
    picture.rgb *= 1.0 - _ScanlineData.x * (0.5 + 0.5 * line);
#else
    vec4 picture = texture(_MainTex, uv);
#endif
    result = picture * color * _Color;
#ifdef GRAY
    result.rgb = vec3(dot(result.rgb, vec3(0.299, 0.587, 0.114)));
#endif
#ifdef HIGHLIGHT
    result.rgb = result.rgb * 1.5 + 0.1;
#endif
    result.a *= seen(_ClipRange0, _ClipSoftness0) * seen(_ClipRange1, _ClipSoftness1) * seen(_ClipRange2, _ClipSoftness2);
}
#endif
