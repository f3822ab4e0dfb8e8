#pragma shader Map/FogBank
// A standing picture of fog that drifts to and fro, each row in its own time.
#pragma queue 2600
#pragma property _MainTex texture white

varying vec2 uv;
varying vec4 color;

#ifdef VERTEX
uniform float _FogFlowSpeed, _FogFlowIntensity;
void main()
{
    vec4 world = _ObjectToWorld * vec4(vertexPosition, 1.0);
    // A picture leans back by 30 degrees: this is the y of its foot, the same for all its corners.
    float row = world.y - world.z * 0.57735;
    world.x += sin(_Time.y * _FogFlowSpeed + row * 90.0) * _FogFlowIntensity;
    uv = vertexUv;
    color = vertexColor;
    gl_Position = _WorldToClip * world;
}
#endif

#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _LightColor;
void main()
{
    result = texture(_MainTex, uv) * color * vec4(_LightColor.rgb, 1.0);
}
#endif
