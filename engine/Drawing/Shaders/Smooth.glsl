// Softens the steps along an edge by mixing what lies along it. Where there is no edge, all that is mixed is alike.
in vec2 spot; uniform sampler2D picture; uniform vec2 texel; out vec4 result;
const vec3 grey = vec3(.3, .6, .1);
float light(vec2 away) { return dot(texture(picture, spot + away * texel).rgb, grey); }
void main() {
    // Each of these lies between four pixels.
    float lowLeft = light(vec2(-.5, -.5)), lowRight = light(vec2(.5, -.5)), topLeft = light(vec2(-.5, .5)), topRight = light(vec2(.5, .5));
    float least = min(min(lowLeft, lowRight), min(topLeft, topRight)), most = max(max(lowLeft, lowRight), max(topLeft, topRight));
    vec2 along = vec2(lowLeft + lowRight - topLeft - topRight, lowRight + topRight - lowLeft - topLeft);
    along /= max(length(along), .02);
    // Steps are long where the edge is nearly level or upright: look further there.
    vec2 far = clamp(along / max(min(abs(along.x), abs(along.y)) * 6., .1), -4., 4.);
    vec4 near = (texture(picture, spot + along * .5 * texel) + texture(picture, spot - along * .5 * texel)) * .5;
    vec4 wide = (texture(picture, spot + far * texel) + texture(picture, spot - far * texel)) * .25 + near * .5;
    float bright = dot(wide.rgb, grey);
    result = bright < least || bright > most ? near : wide;
#ifndef CLEAR
    result.a = 1.;
#endif
}
