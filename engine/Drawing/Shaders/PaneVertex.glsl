// Flat pictures: interface, sprites, lines, drops.
layout(location=0) in vec3 place;
layout(location=1) in vec2 texturePlace;
layout(location=2) in vec4 tint;
uniform mat4 view;
out vec2 spot; out vec4 colour;
void main() { spot = texturePlace; colour = tint; gl_Position = view * vec4(place, 1); }
