in vec3 world; in vec2 local; in float strength; uniform vec4 lamp; uniform vec3 colour; uniform vec3 others; out vec4 result;
void main() {
    vec3 way = lamp.xyz - world;
    float left = 1. / (1. + dot(way, way) / (lamp.w * lamp.w));
    float soft = .25 + .5 * local.y, dark = strength * smoothstep(1., 1. - soft, abs(local.x)) * smoothstep(1., .3, local.y);
    vec3 lost = colour * left * left * smoothstep(-.15, 1., normalize(way).y);
    result = vec4(mix(vec3(1), sqrt(others / (others + lost)), dark), 1);
}
