#version 440

layout(location = 0) in vec2 shownPlace;
layout(location = 1) in vec4 shownTint;

layout(location = 0) out vec4 color;

layout(binding = 1) uniform sampler2D pictures;

void main()
{
    color = texture(pictures, shownPlace) * shownTint;
}
