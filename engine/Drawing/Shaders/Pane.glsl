in vec2 spot; in vec4 colour; uniform sampler2D picture; uniform float least; out vec4 result;
void main() {
    // Some drivers without a card confuse the tint with the place where pictures are only multiplied; the lower bound keeps them from trying.
    result = max(texture(picture, spot) * colour, vec4(0));
#ifdef MASK
    if (result.a < least) discard;
#endif
}
