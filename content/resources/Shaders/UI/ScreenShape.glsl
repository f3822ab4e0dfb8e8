#pragma shader UI/ScreenShape
// One shape of a screen mask, over whatever is drawn with it: white where the shape is.
#pragma property _Main1Tex texture white
#pragma property _s 1
#pragma property _ofx 0
#pragma property _ofy 0
#pragma blend Add
#ifdef FRAGMENT
uniform sampler2D _Main1Tex;
uniform float _s, _ofx, _ofy;
void main()
{
    vec2 at = (uv - 0.5) / max(_s, 1e-4) + 0.5 - vec2(_ofx, _ofy);
    float inside = clamp(at, 0.0, 1.0) == at ? texture(_Main1Tex, at).a : 0.0;
    result = vec4(vec3(inside), inside);
}
#endif
