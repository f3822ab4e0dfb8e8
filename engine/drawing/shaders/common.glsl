// Stands before every shader. A shader that has no VERTEX part of its own gets the common one.
#ifdef VERTEX
#define varying out
in vec3 vertexPosition;
in vec2 vertexUv, vertexUv2;
in vec4 vertexColor;
in vec3 vertexNormal;
in vec4 vertexTangent;
#else
#define varying in
out vec4 result;
#endif
uniform mat4 _ObjectToWorld, _WorldToClip;
uniform vec4 _Time;            // seconds / 20, seconds, seconds * 2, seconds * 3
uniform vec4 _ScreenSize;      // width, height, 1 / width, 1 / height of what is drawn into
uniform vec3 _CameraPosition;
