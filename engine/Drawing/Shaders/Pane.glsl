in vec2 spot; in vec4 colour; uniform sampler2D picture; uniform float least; out vec4 result;
void main() {
    vec2 rim = .5 * max(1. / vec2(textureSize(picture, 0)), fwidth(spot)); // nothing shines through from the opposite edge
    result = texture(picture, clamp(spot, rim, 1. - rim)) * colour;
    if (result.a < least) discard; // the shape of a mask
}
