varying vec2 uv;
varying vec4 color;
#ifdef VERTEX
uniform vec4 _MainTex_ST;
void main()
{
    uv = vertexUv * _MainTex_ST.xy + _MainTex_ST.zw;
    color = vertexColor;
    gl_Position = _WorldToClip * (_ObjectToWorld * vec4(vertexPosition, 1.0));
}
#endif
