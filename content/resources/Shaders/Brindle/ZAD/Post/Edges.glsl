#pragma shader Brindle/ZAD/Post/Edges
// Lines where depth or direction change from one pixel to its neighbors (ScreenEdgeDetectNormalsAndDepth).
#pragma property _MainTex texture white
#pragma property _EdgeOnly 0
#pragma property _EdgeColor 0 0 0 1
#pragma property _BackgroundColor 1 1 1 1
#pragma property _SampleDistance 1
#pragma property _Sensitivity 1 1 0 0
#pragma blend none
#ifdef FRAGMENT
uniform sampler2D _MainTex, _CameraDepthNormals;
uniform vec4 _MainTex_TexelSize, _EdgeColor, _BackgroundColor, _Sensitivity;
uniform float _EdgeOnly, _SampleDistance;

// 1 where two places look like one surface.
float alike(vec4 one, vec4 other)
{
    vec2 turned = abs(one.xy - other.xy) * _Sensitivity.x;
    float nearer = abs(one.z + one.w / 255.0 - other.z - other.w / 255.0) * _Sensitivity.y;
    return turned.x + turned.y < 0.1 && nearer < 0.002 ? 1.0 : 0.0;
}

void main()
{
    vec2 pixel = _MainTex_TexelSize.xy * _SampleDistance;
    float surface = alike(texture(_CameraDepthNormals, uv + pixel), texture(_CameraDepthNormals, uv - pixel))
        * alike(texture(_CameraDepthNormals, uv + pixel * vec2(-1.0, 1.0)), texture(_CameraDepthNormals, uv + pixel * vec2(1.0, -1.0)));
    vec4 over = mix(_EdgeColor, texture(_MainTex, uv), surface);
    result = mix(over, mix(_EdgeColor, _BackgroundColor, surface), _EdgeOnly);
}
#endif
