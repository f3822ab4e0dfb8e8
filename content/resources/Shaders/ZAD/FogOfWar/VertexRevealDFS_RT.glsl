#pragma shader ZAD/FogOfWar/VertexRevealDFS_RT
// Makes the texture that says where the fog is thick (FogRenderToRTT): none over unlocked areas, and little beside them.
#pragma property _MainTex texture white
#pragma blend none
#pragma pass Draw
#pragma pass Copy
#pragma pass Blur

varying vec2 uv;

#ifdef VERTEX
// The lowest corner of the player's town, which stands on the world's origin grid.
const vec2 townPivot = vec2(-0.5, 0.019167);
void main()
{
    vec4 world = _ObjectToWorld * vec4(vertexPosition, 1.0);
#if PASS == 0
    // In areas: 8 tiles of 0.01 each, inside a border of 2 tiles.
    vec2 way = world.xy - townPivot;
    uv = (vec2(way.y - way.x, way.y + way.x) * 70.710678 - 2.0) / 8.0;
#else
    uv = vertexUv;
#endif
    gl_Position = _WorldToClip * world;
}
#endif

#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _offsets;
uniform float _mapStates[64];

float isOpen(vec2 area)
{
    return min(area.x, area.y) < 0.0 || max(area.x, area.y) > 7.0 ? 0.0 : _mapStates[int(area.x + area.y * 8.0)];
}

void main()
{
#if PASS == 0
    // The clearing reaches farther towards the viewer, where the dead loiter, than behind the wall.
    vec2 place = uv + 0.27, first = floor(place) - 1.0;
    float nearest = 1.0;
    for (int i = 0; i < 9; i++)
    {
        vec2 area = first + vec2(i % 3, i / 3);
        if (isOpen(area) > 0.5) nearest = min(nearest, length(max(abs(place - area - 0.5) - 0.5, 0.0)));
    }
    result = vec4(vec3(smoothstep(0.42, 0.9, nearest)), 1.0);
#elif PASS == 1
    result = texture(_MainTex, uv);
#else
    // The offsets are pixels of a screen that is 1920 high, so the edge is as soft in every window.
    vec2 apart = _offsets.xy * vec2(_ScreenSize.y * _ScreenSize.z, 1.0) * 2.0 / 1920.0;
    result = texture(_MainTex, uv) * 0.4 + (texture(_MainTex, uv + apart) + texture(_MainTex, uv - apart)) * 0.3;
#endif
}
#endif
