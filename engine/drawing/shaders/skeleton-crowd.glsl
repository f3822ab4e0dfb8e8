#pragma shader Skeleton/Crowd
// Many figures at once (BakedSkeleton): each one's moment is a row of a texture with the places of its vertices.
// They change places among each other, so what is nearer hides the others by its depth.
#pragma property _MainTex texture white
#pragma property _Places texture black
#pragma property _Range 0 0 1 1
#pragma property _Color 1 1 1 1
#pragma depth LessOrEqual write

varying vec2 uv;

#ifdef VERTEX
uniform sampler2D _Places;
uniform vec4 _Range;
perInstance(0) float _Vertical_0;
perInstance(1) float _Vertical_1;
perInstance(2) float _SampleLerp;

vec2 placeAt(float row)
{
    vec4 fine = textureLod(_Places, vec2(vertexUv2.x, row), 0.0) * vec4(65280.0, 255.0, 65280.0, 255.0) / 65535.0;
    return _Range.xy + vec2(fine.r + fine.g, fine.b + fine.a) * _Range.zw;
}

void main()
{
    uv = vertexUv;
    vec2 place = mix(placeAt(_Vertical_0), placeAt(_Vertical_1), clamp(_SampleLerp, 0.0, 1.0));
    gl_Position = _WorldToClip * (_ObjectToWorld * vec4(place, 0.0, 1.0));
}
#endif

#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _Color, _LightColor;
void main()
{
    result = texture(_MainTex, uv) * _Color * vec4(_LightColor.rgb, 1.0);
    if (result.a < 0.3) discard;
}
#endif
