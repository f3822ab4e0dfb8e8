#pragma shader Engine/Particle
// Also between widgets: seen only within the region of their panel.
#pragma property _MainTex texture white
#pragma property _Color 1 1 1 1
#pragma property _TintColor 1 1 1 1
#pragma property _ColorStrength 1
#pragma property _ClipRange0 0.5 0.5 0 0

varying vec2 uv;
varying vec4 color;
varying vec2 within;

#ifdef VERTEX
uniform vec4 _ClipRange0;
void main()
{
    vec4 world = _ObjectToWorld * vec4(vertexPosition, 1.0);
    uv = vertexUv;
    color = vertexColor;
    within = world.xy * _ClipRange0.zw + _ClipRange0.xy;
    gl_Position = _WorldToClip * world;
}
#endif

#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _Color, _TintColor;
uniform float _ColorStrength;
void main()
{
    if (clamp(within, 0.0, 1.0) != within) discard;
    result = texture(_MainTex, uv) * color * _Color;
    result *= vec4(_TintColor.rgb * _ColorStrength, _TintColor.a);
}
#endif
