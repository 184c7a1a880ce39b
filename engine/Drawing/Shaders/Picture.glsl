in vec2 spot; uniform sampler2D picture; out vec4 result;
void main() { result = texture(picture, spot); }
