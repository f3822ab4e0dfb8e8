#pragma shader Skeleton
// Figures of parts, also between widgets: seen only within the region of their panel.
#pragma property _MainTex texture white
#pragma property _Color 1 1 1 1
#pragma property _ClipRange0 0.5 0.5 0 0
#pragma property _StraightAlphaInput 1    // 0: the texture's colors are multiplied with its opacity
#pragma property _GrayEffect 0
#pragma property _FillColor 1 0 0 1
#pragma property _FillPhase 0             // how much of the fill color covers the figure
#pragma property _Cut 0                   // how much of the figure, from its foot, is cut away: in units of its own

varying vec2 uv;
varying vec4 color;
varying vec2 place;
varying float height;

#ifdef VERTEX
void main()
{
    vec4 world = _ObjectToWorld * vec4(vertexPosition, 1.0);
    uv = vertexUv;
    color = vertexColor;
    place = world.xy;
    height = vertexPosition.y;
    gl_Position = _WorldToClip * world;
}
#endif

#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _Color, _ClipRange0, _FillColor;
uniform float _StraightAlphaInput, _GrayEffect, _FillPhase, _Cut;

void main()
{
    vec2 fromEdge = 0.5 - abs(place * _ClipRange0.zw + _ClipRange0.xy - 0.5);
    if (min(fromEdge.x, fromEdge.y) < 0.0 || _Cut > 0.0 && height < _Cut) discard;
    vec4 picture = texture(_MainTex, uv);
    if (_StraightAlphaInput < 0.5) picture.rgb /= max(picture.a, 1e-4);
    result = picture * color * _Color;
    if (_GrayEffect > 0.5) result.rgb = vec3(dot(result.rgb, vec3(0.299, 0.587, 0.114)));
    result.rgb = mix(result.rgb, _FillColor.rgb, _FillPhase);
}
#endif
