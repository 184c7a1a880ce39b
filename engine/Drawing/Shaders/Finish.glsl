// A soft shoulder for bright light, then a little more colour.
vec3 finish(vec3 c) {
    c = c * (1. + .15 * c) / (1. + .5 * c);
    c = max(mix(vec3(dot(c, vec3(.3, .6, .1))), c, 1.12), 0.);
    return sqrt(c);
}
