#pragma shader Engine/DepthNormals
// How far away things are and where they face, for shaders that look for their edges: _CameraDepthNormals.
#pragma property _MainTex texture white
#pragma blend none
#pragma depth LessOrEqual write
varying vec2 uv;
varying vec3 place;
#ifdef VERTEX
uniform vec4 _MainTex_ST;
void main()
{
    vec4 world = _ObjectToWorld * vec4(vertexPosition, 1.0);
    uv = vertexUv * _MainTex_ST.xy + _MainTex_ST.zw;
    place = world.xyz;
    gl_Position = _WorldToClip * world;
}
#endif
#ifdef FRAGMENT
uniform sampler2D _MainTex;
void main()
{
    if (texture(_MainTex, uv).a < 0.5) discard;
    vec3 facing = normalize(cross(dFdx(place), dFdy(place)));
    result = vec4(facing.xy * 0.5 + 0.5, floor(gl_FragCoord.z * 255.0) / 255.0, fract(gl_FragCoord.z * 255.0));
}
#endif
