#pragma shader Unlit/Transparent Colored_Etc2 Mask
// Draws nothing: it marks where its picture is solid, and what is drawn inside of masks is seen there only.
#pragma colors off
#pragma property _MainTex texture white
#pragma property _Stencil 1
#pragma property _StencilComp 8
#pragma property _StencilOp 2
#ifdef FRAGMENT
uniform sampler2D _MainTex;
void main()
{
    if (texture(_MainTex, uv).a * color.a < 0.5) discard;
    result = vec4(0.0);
}
#endif
