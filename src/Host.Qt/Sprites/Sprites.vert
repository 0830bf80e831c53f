#version 440

layout(location = 0) in vec4 corner;
layout(location = 1) in vec2 place; // position in the texture
layout(location = 2) in vec4 tint;

layout(location = 0) out vec2 shownPlace;
layout(location = 1) out vec4 shownTint;

layout(std140, binding = 0) uniform Values
{
    mat4 matrix;
    float opacity;
};

out gl_PerVertex { vec4 gl_Position; };

void main()
{
    shownPlace = place;
    shownTint = tint * opacity;
    gl_Position = matrix * corner;
}
