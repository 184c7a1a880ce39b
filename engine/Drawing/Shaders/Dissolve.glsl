// A picture that is only partly there.
in vec2 spot; uniform sampler2D picture; uniform float left; out vec4 result;
void main() { result = vec4(texture(picture, spot).rgb, 1) * left; }
