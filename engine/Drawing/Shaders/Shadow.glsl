// Share of the key light that arrives.
#if TAPS > 1
uniform mat4 light;
uniform float texel;
#endif
#if TAPS >= 5
#include SoftShadow
float lit(sampler2DShadow map, vec3 point, float bias) {
    vec3 s = (light * vec4(point, 1)).xyz * .5 + .5;
    // How depth changes across the map on this surface: a wide look must not meet the surface itself.
    vec3 dx = dFdx(s), dy = dFdy(s);
    float area = dx.x * dy.y - dx.y * dy.x;
    vec2 lean = abs(area) < 1e-12 ? vec2(0) : vec2(dy.y * dx.z - dx.y * dy.z, dx.x * dy.z - dy.x * dx.z) / area;
    if (max(abs(s.x - .5), abs(s.y - .5)) > .5) return 1.; // so far away nobody knows
    float unit = length(vec3(light[0].x, light[1].x, light[2].x)) * .5, deep = length(vec3(light[0].z, light[1].z, light[2].z)) * .5;
    lean = clamp(lean, -2. * deep / unit, 2. * deep / unit);
    float hidden = 0., near = 0., far = 0.;
    for (int i = 0; i < 9; i++) {
        vec2 p = disc(i, 9.) * .32 * unit;
        hidden += 1. - texture(map, vec3(s.xy + p, s.z - bias + dot(p, lean)));
    }
    if (hidden < .01) return 1.;
    // What hides the light more than half a unit away, and what more than two.
    for (int i = 0; i < 9; i++) {
        vec2 p = disc(i, 9.) * .32 * unit;
        vec3 there = vec3(s.xy + p, s.z - bias + dot(p, lean));
        near += 1. - texture(map, there - vec3(0, 0, .5 * deep));
        far += 1. - texture(map, there - vec3(0, 0, 2. * deep));
    }
    float wide = softness(near / hidden, far / hidden) * unit, sum = 0.;
    for (int i = 0; i < 24; i++) {
        vec2 p = disc(i, 24.) * wide;
        sum += texture(map, vec3(s.xy + p, s.z - bias + dot(p, lean)));
    }
    return sum / 24.;
}
#elif TAPS == 1
// The corners have already found the place on the map.
float lit(sampler2DShadow map, vec3 place, float bias) {
    vec2 away = abs(place.xy - .5);
    return max(texture(map, vec3(place.xy, place.z - bias)), step(.5, max(away.x, away.y))); // so far away nobody knows
}
#else
// TAPS x TAPS reads, each already a soft 2 x 2.
float lit(sampler2DShadow map, vec3 point, float bias) {
    vec3 s = (light * vec4(point, 1)).xyz * .5 + .5;
    if (max(abs(s.x - .5), abs(s.y - .5)) > .5) return 1.; // so far away nobody knows
    float sum = 0.;
    for (int x = 0; x < TAPS; x++) for (int y = 0; y < TAPS; y++)
        sum += texture(map, vec3(s.xy + (vec2(x, y) - float(TAPS - 1) * .5) * texel * 1.5, s.z - bias));
    return sum / float(TAPS * TAPS);
}
#endif

// On things that move in several parts, figures, shadows are faint: a sharp one across a face looks like dirt.
uniform int parts;
float arriving(sampler2DShadow map, vec3 point) { return mix(1., lit(map, point, .0012), parts > 1 ? .5 : 1.); }
