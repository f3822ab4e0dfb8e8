#pragma shader Brindle/ZAD/Uber_Standard
// Solid figures in the light of the scene, or in the light that was baked for them.
#pragma queue 2000
#pragma property _MainTex texture white
#pragma property _Color 1 1 1 1
#pragma blend none
#pragma depth LessOrEqual write
varying vec2 uv, bakedUv;
varying vec3 place;
#ifdef VERTEX
uniform vec4 _MainTex_ST, _Lightmap_ST;
void main()
{
    vec4 world = _ObjectToWorld * vec4(vertexPosition, 1.0);
    uv = vertexUv * _MainTex_ST.xy + _MainTex_ST.zw;
    bakedUv = vertexUv2 * _Lightmap_ST.xy + _Lightmap_ST.zw;
    place = world.xyz;
    gl_Position = _WorldToClip * world;
}
#endif
#ifdef FRAGMENT
uniform sampler2D _MainTex, _Lightmap;
uniform float _Lightmapped;
uniform vec4 _Color, _LightColor, _LightDirection;
void main()
{
    result = texture(_MainTex, uv) * _Color;
    if (_Lightmapped > 0.0)
    {
        result.rgb *= texture(_Lightmap, bakedUv).rgb;
        return;
    }
    // The vertices move, so the way a surface faces is taken from where it is.
    vec3 facing = normalize(cross(dFdx(place), dFdy(place)));
    result.rgb *= _LightColor.rgb * mix(0.5, 1.0, abs(dot(facing, _LightDirection.xyz)));
}
#endif
