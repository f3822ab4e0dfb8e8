#pragma shader Map/FogMist
// The mist of CityFogOfWarMask, by the alpha of its vertices. MOVING_HOLES also opens it around things that move;
// BORDER is the wide mesh around the town, which begins at the town's edge and fades out far away.
#pragma queue 2100
#pragma keywords MOVING_HOLES BORDER
#pragma property _Color 1 1 1 1
#pragma property _Density 1
#pragma property _areaCount 0

varying vec4 color;
varying vec2 place;

#ifdef VERTEX
void main()
{
    vec4 world = _ObjectToWorld * vec4(vertexPosition, 1.0);
    color = vertexColor;
#ifdef BORDER
    place = vertexPosition.xy;
#else
    place = world.xy;
#endif
    gl_Position = _WorldToClip * world;
}
#endif

#ifdef FRAGMENT
uniform vec4 _Color, _FogColor, _LightColor;
uniform float _Density, _areaCount;
#ifdef MOVING_HOLES
uniform vec4 _areaPositions[100];
#endif
void main()
{
    float mist = color.a;
#ifdef BORDER
    float fromMiddle = max(abs(place.x), abs(place.y));
    mist = smoothstep(0.325, 0.34, fromMiddle) * (1.0 - smoothstep(1.3, 1.7, fromMiddle));
#endif
#ifdef MOVING_HOLES
    for (int i = 0; i < int(_areaCount); i++)
    {
        vec4 hole = _areaPositions[i];
        mist -= hole.z * (1.0 - smoothstep(0.5, 1.0, distance(place, hole.xy) / max(hole.w, 1e-6)));
    }
#endif
    result = vec4(_FogColor.rgb * _LightColor.rgb * color.rgb, max(mist, 0.0) * _Density) * _Color;
}
#endif
