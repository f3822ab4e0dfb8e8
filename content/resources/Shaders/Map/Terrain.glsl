#pragma shader Map/Terrain
// The ground of the world: diamonds in three near tones, tufts of grass, and the black land in the middle of the block.
#pragma queue 1000
// The global grid at the origin of the world.
#pragma property _Origin 0 0
// The width of a diamond in grids, how far the tones differ, and how clearly the tufts show.
#pragma property _TexTilingWeight 1.3
#pragma property _ColorWeight 1
#pragma property _ControlWeight 1

varying vec2 grid;

#ifdef VERTEX
uniform vec4 _Origin;
void main()
{
    vec4 world = _ObjectToWorld * vec4(vertexPosition, 1.0);
    grid = _Origin.xy + vec2(-world.x, world.y);
    gl_Position = _WorldToClip * world;
}
#endif

#ifdef FRAGMENT
uniform float _TexTilingWeight, _ColorWeight, _ControlWeight;
uniform vec4 _LightColor;

vec2 chanceOf(vec2 cell)
{
    vec3 mixed = fract(cell.xyx * vec3(0.1031, 0.1030, 0.0973));
    mixed += dot(mixed, mixed.yzx + 33.33);
    return fract((mixed.xx + mixed.yz) * mixed.zy);
}

vec2 diamondAt(vec2 place, float width) { return floor(vec2(place.y + place.x, place.y - place.x) / width); }

void main()
{
    float tone = floor(chanceOf(diamondAt(grid, _TexTilingWeight)).x * 3.0) - 1.0;
    vec3 ground = vec3(0.141, 0.302, 0.306) + tone * _ColorWeight * vec3(0.008, 0.017, 0.011);

    // One tuft of two blades somewhere in each cell.
    vec2 cell = floor(grid / vec2(1.7, 3.0));
    vec2 fromTuft = grid - (cell + 0.15 + 0.7 * chanceOf(cell)) * vec2(1.7, 3.0);
    float blade = step(0.0, fromTuft.y) * step(abs(abs(fromTuft.x) - 0.045) * 5.5 + fromTuft.y, 0.26);
    ground = mix(ground, vec3(0.208, 0.408, 0.384), blade * _ControlWeight);

    // The black land's edge follows the diamonds, and has a rim of plum.
    vec2 diamond = diamondAt(grid, 2.6) + 0.5;
    vec2 middle = vec2(diamond.x - diamond.y, diamond.x + diamond.y) * 1.3;
    float beyond = max(abs(middle.x - 600.0), abs(middle.y - 600.0)) - 30.0;
    if (beyond < 1.3) ground = beyond < 0.0 ? vec3(0.133, 0.102, 0.188) + tone * _ColorWeight * 0.008 : mix(ground, vec3(0.22, 0.14, 0.27), 0.6);
    result = vec4(ground * _LightColor.rgb, 1.0);
}
#endif
