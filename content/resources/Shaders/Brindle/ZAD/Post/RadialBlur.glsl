#pragma shader Brindle/ZAD/Post/RadialBlur
// Blurs along the rays from the middle, the more the farther out (CustomRadialBlur).
#pragma property _MainTex texture white
#pragma property _fSampleDist 0.25
#pragma property _fSampleStrength 1
#pragma blend none
#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform float _fSampleDist, _fSampleStrength;
void main()
{
    vec2 outwards = uv - 0.5;
    vec4 sharp = texture(_MainTex, uv), blurred = sharp;
    for (int i = 1; i <= 5; i++)
        blurred += texture(_MainTex, uv + outwards * _fSampleDist * 0.04 * float(i)) + texture(_MainTex, uv - outwards * _fSampleDist * 0.04 * float(i));
    result = mix(sharp, blurred / 11.0, clamp(length(outwards) * 2.0 * _fSampleStrength, 0.0, 1.0));
}
#endif
