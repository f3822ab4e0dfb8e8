#pragma shader Map/BakedFigure
// One figure whose clips are baked into a texture (BakedFigure), in the light of the hour. The dead move in jerks.
#pragma property _MainTex texture white
#pragma property _Places texture black
#pragma property _Range 0 0 1 1
#pragma property _Clip 0 0 0 0    // first row, last row, rounds a second, phase at time 0
#pragma property _PosesPerSecond 8

varying vec2 uv;

#ifdef VERTEX
uniform sampler2D _Places;
uniform vec4 _Range, _Clip;
uniform float _PosesPerSecond;
void main()
{
    float moment = ceil(_Time.y * _PosesPerSecond) / _PosesPerSecond;
    float row = mix(_Clip.x, _Clip.y, fract(moment * _Clip.z + _Clip.w));
    vec4 fine = textureLod(_Places, vec2(vertexUv2.x, row), 0.0) * vec4(65280.0, 255.0, 65280.0, 255.0) / 65535.0;
    uv = vertexUv;
    gl_Position = _WorldToClip * (_ObjectToWorld * vec4(_Range.xy + vec2(fine.r + fine.g, fine.b + fine.a) * _Range.zw, 0.0, 1.0));
}
#endif

#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _LightColor;
void main()
{
    result = texture(_MainTex, uv) * vec4(_LightColor.rgb, 1.0);
}
#endif
