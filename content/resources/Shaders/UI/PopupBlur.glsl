#pragma shader UI/PopupBlur
// Blurs a picture in steps: made smaller, then along y, then along x. The last two passes do the same with fewer reads.
#pragma property _MainTex texture white
#pragma property _Parameter 1 -1 0 0    // how many pixels lie between two reads
#pragma blend none
#pragma pass Downsample
#pragma pass StandardVertical
#pragma pass StandardHorizontal
#pragma pass SgxVertical
#pragma pass SgxHorizontal
#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _MainTex_TexelSize;
uniform vec4 _Parameter;

void main()
{
#if PASS == 0
    vec2 pixel = _MainTex_TexelSize.xy;
    result = (texture(_MainTex, uv + pixel * 0.5) + texture(_MainTex, uv - pixel * 0.5)
        + texture(_MainTex, uv + pixel * vec2(0.5, -0.5)) + texture(_MainTex, uv + pixel * vec2(-0.5, 0.5))) * 0.25;
#else
    vec2 way = (PASS % 2 == 1 ? vec2(0.0, 1.0) : vec2(1.0, 0.0)) * _MainTex_TexelSize.xy * _Parameter.x;
#if PASS <= 2
    const float weights[4] = float[](0.324, 0.232, 0.0855, 0.0205);
    result = texture(_MainTex, uv) * weights[0];
    for (int i = 1; i < 4; i++) result += (texture(_MainTex, uv + way * float(i)) + texture(_MainTex, uv - way * float(i))) * weights[i];
#else
    result = texture(_MainTex, uv) * 0.4 + (texture(_MainTex, uv + way * 1.4) + texture(_MainTex, uv - way * 1.4)) * 0.3;
#endif
#endif
    result.a = 1.0;
}
#endif
