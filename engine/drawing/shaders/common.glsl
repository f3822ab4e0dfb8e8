// Stands before every shader. A shader without a VERTEX part gets the common one (vertex.glsl).
#ifdef VERTEX
#define varying out
layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec2 vertexUv;
layout(location = 2) in vec2 vertexUv2;
layout(location = 3) in vec4 vertexColor;
layout(location = 4) in vec3 vertexNormal;
layout(location = 5) in vec4 vertexTangent;
#else
#define varying in
out vec4 result;
#endif

#if defined(INSTANCED) && defined(VERTEX)
layout(location = 6) in mat4 _ObjectToWorld;
#else
uniform mat4 _ObjectToWorld;
#endif
// Data of each instance, from an array in the property block: perInstance(0) float _Phase; there is room for 0 to 5.
#define perInstance(n) layout(location = 1##n) in

uniform mat4 _WorldToClip;
uniform vec4 _Time;            // seconds / 20, seconds, seconds * 2, seconds * 3; from 0 again after 14200 seconds
uniform vec4 _ScreenSize;      // width, height, 1 / width, 1 / height of what is drawn into
uniform vec4 _CameraPosition;
