#version 440

layout(location = 0) in vec2 qt_TexCoord0;

layout(location = 0) out vec4 color;

layout(std140, binding = 0) uniform Properties
{
    mat4 qt_Matrix;
    float qt_Opacity;
    float whiteness;
    vec4 color1;
    vec4 color2;
    vec3 slope;
};
layout(binding = 1) uniform sampler2D source;

void main()
{
    vec4 own = texture(source, qt_TexCoord0);
    float part = dot(vec3(qt_TexCoord0, 1.0), slope);
    color = mix(own, own.aaaa, whiteness) * mix(color1, color2, part) * qt_Opacity;
}
