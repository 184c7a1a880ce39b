in vec2 spot; in vec4 colour; uniform sampler2D picture; uniform float least; out vec4 result;
void main() {
    result = texture(picture, spot) * colour;
#ifdef MASK
    if (result.a < least) discard;
#endif
}
