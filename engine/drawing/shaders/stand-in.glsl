#pragma shader Engine/StandIn
// Loud stripes in place of a shader that is missing or broken.
#ifdef FRAGMENT
void main()
{
    result = mod(gl_FragCoord.x + gl_FragCoord.y, 16.0) < 8.0 ? vec4(1.0, 0.0, 1.0, 1.0) : vec4(0.0, 0.0, 0.0, 1.0);
}
#endif
