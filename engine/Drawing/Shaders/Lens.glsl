// The finishing pass: soft distance, haze and slightly darker corners.
in vec2 spot; uniform sampler2D picture; uniform sampler2D depth; uniform vec2 focus;
#ifdef SOFT
uniform sampler2D soft;
#endif
uniform vec4 haze; uniform float corners; out vec4 result;
void main() {
    vec3 c = texture(picture, spot).rgb;
    float deep = texture(depth, spot).r, far = smoothstep(focus.x, focus.y, deep);
#ifdef SOFT
    c = mix(c, texture(soft, spot).rgb, far);
#endif
    c = mix(c, haze.rgb, far * haze.a * step(deep, .9999)); // not the painted sky
    vec2 d = spot - .5;
    result = vec4(c * (1. - corners * dot(d, d)), 1);
}
