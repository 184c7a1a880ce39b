// A picture, moved and scaled; with its depth where it has one.
in vec2 spot;
uniform sampler2D picture; uniform vec2 origin; uniform vec4 along; // lower left, then the ways along its lower and its left side
#ifdef DEPTH
uniform sampler2D depth; uniform vec3 lens; // near, far, and by how much everything is farther away now than in the picture
#endif
out vec4 result;
void main() {
    vec2 place = origin + along.xy * spot.x + along.zw * spot.y;
    place = clamp(place, .0005, .9995);
    result = vec4(texture(picture, place).rgb, 1);
#ifdef DEPTH
    float far = lens.y, reach = lens.y - lens.x, away = far * lens.x / (far - (texture(depth, place).r * 2 - 1) * reach) + lens.z;
    gl_FragDepth = .5 + .5 * far * (away - lens.x) / (away * reach);
#endif
}
