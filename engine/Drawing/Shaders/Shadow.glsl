// Share of the key light that arrives: TAPS x TAPS reads, each already a soft 2 x 2.
uniform mat4 light;
uniform float texel;
float lit(sampler2DShadow map, vec3 point, float bias) {
    vec3 s = (light * vec4(point, 1)).xyz * .5 + .5;
    if (max(abs(s.x - .5), abs(s.y - .5)) > .5) return 1.; // so far away nobody knows
    float sum = 0.;
    for (int x = 0; x < TAPS; x++) for (int y = 0; y < TAPS; y++)
        sum += texture(map, vec3(s.xy + (vec2(x, y) - float(TAPS - 1) * .5) * texel * 1.5, s.z - bias));
    return sum / float(TAPS * TAPS);
}
