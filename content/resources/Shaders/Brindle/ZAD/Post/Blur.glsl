#pragma shader Brindle/ZAD/Post/Blur
// A widget's texture, blurred as it is drawn.
#pragma property _MainTex texture white
#pragma property _Radius 0
#ifdef FRAGMENT
uniform sampler2D _MainTex;
uniform vec4 _MainTex_TexelSize;
uniform float _Radius;
void main()
{
    const int reach = 2;
    vec4 sum = vec4(0.0);
    float weights = 0.0;
    for (int x = -reach; x <= reach; x++)
        for (int y = -reach; y <= reach; y++)
        {
            float weight = exp(-float(x * x + y * y) / 4.0);
            sum += texture(_MainTex, uv + vec2(x, y) * _MainTex_TexelSize.xy * _Radius) * weight;
            weights += weight;
        }
    result = sum / weights * color;
}
#endif
