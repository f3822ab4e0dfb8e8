#pragma shader Map/Border
// The border of a territory. Its mesh is one grid wide, with u from outside to inside; the line in it is as thick at every zoom.
#pragma queue 1200
#pragma cull off
#pragma property _Color 1 1 1 1
#pragma property _Dotted 0

varying vec2 uv, place;

#ifdef VERTEX
void main()
{
    uv = vertexUv;
    place = vertexPosition.xy;
    gl_Position = _WorldToClip * (_ObjectToWorld * vec4(vertexPosition, 1.0));
}
#endif

#ifdef FRAGMENT
uniform vec4 _Color;
uniform float _Dotted;
void main()
{
    vec2 slope = vec2(dFdx(uv.x), dFdy(uv.x));
    float pixel = _ScreenSize.y / 1920.0;
    float inward = (uv.x - 0.5) / length(slope);
    float line = clamp(5.5 * pixel - abs(inward) + 0.5, 0.0, 1.0), edge = clamp(10.0 * pixel - abs(inward) + 0.5, 0.0, 1.0);
    if (_Dotted > 0.5)
    {
        // The camera's slant halves what runs along y.
        float dash = step(fract((abs(slope.x) > abs(slope.y) ? place.y * 0.5 : place.x) * 2.0), 0.6);
        result = vec4(mix(vec3(0.071, 0.173, 0.212), _Color.rgb, line), edge * dash);
        return;
    }
    float innerLight = 0.22 * step(0.0, inward) * step(inward, 24.0 * pixel);
    result = vec4(mix(_Color.rgb, vec3(0.071, 0.173, 0.212), edge - line), max(edge, innerLight));
}
#endif
