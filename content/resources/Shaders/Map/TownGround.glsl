#pragma shader Map/TownGround
// The ground of the town: cold, with tufts of grass; or WON, checkered and warm in the light of the hearth.
#pragma queue 1300
#pragma keywords WON
#pragma property _Color 1 1 1 1

varying vec2 place;

#ifdef VERTEX
// The middle of the player's town, which stands on the world's origin grid.
const vec2 townMiddle = vec2(-0.5, 0.5);
void main()
{
    vec4 world = _ObjectToWorld * vec4(vertexPosition, 1.0);
    // In tiles' widths.
    place = (world.xy - townMiddle) * 100.0;
    gl_Position = _WorldToClip * world;
}
#endif

#ifdef FRAGMENT
uniform vec4 _Color, _LightColor;
void main()
{
#ifdef WON
    vec2 square = floor(vec2(place.y - place.x, place.y + place.x) * 0.70710678 / 2.0);
    vec3 ground = mix(vec3(0.208, 0.349, 0.298), vec3(0.231, 0.376, 0.314), mod(square.x + square.y, 2.0));
    float hearth = 0.05 + 0.28 * max(0.0, 1.0 - length(place) / 15.0);
    result = vec4(mix(ground * _LightColor.rgb, vec3(1.0, 0.66, 0.3), hearth), 1.0) * _Color;
#else
    // One tuft of two blades somewhere in each cell.
    vec2 cell = floor(place / vec2(2.0, 3.0));
    vec2 chance = fract(sin(vec2(dot(cell, vec2(12.9, 78.2)), dot(cell, vec2(39.3, 11.1)))) * 437.585);
    vec2 fromTuft = place - (cell + 0.15 + 0.7 * chance) * vec2(2.0, 3.0);
    float blade = step(0.0, fromTuft.y) * step(abs(abs(fromTuft.x) - 0.09) * 4.5 + fromTuft.y, 0.5);
    result = vec4(mix(vec3(0.122, 0.259, 0.278), vec3(0.208, 0.408, 0.384), blade) * _LightColor.rgb, 1.0) * _Color;
#endif
}
#endif
