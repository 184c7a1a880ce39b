// What is pressed into the snow: _MainTex tells in red how deep, in green how high the snow is pushed up beside it. The light comes from the
// upper left of the picture.
uniform sampler2D _MainTex;
float height(vec2 snow) { return .34 * snow.g * (1. - snow.r) - snow.r; }
float at(vec2 spot) { return height(texture(_MainTex, spot).rg); }
vec4 cover(vec2 spot) {
    vec2 near = 1.25 / vec2(textureSize(_MainTex, 0));
    vec2 snow = texture(_MainTex, spot).rg;
    if (snow.r + snow.g < .004) discard; // untouched, as most of it is
    float here = height(snow);
    vec2 slope = vec2(at(spot + vec2(near.x, 0)) - at(spot - vec2(near.x, 0)), at(spot + vec2(0, near.y)) - at(spot - vec2(0, near.y))) * 2.5;
    float lit = dot(slope, vec2(.80, .60)), steep = min(1., length(slope));
    float deep = smoothstep(.04, .9, -here), shade = clamp(-lit, 0., 1.), shine = clamp(lit, 0., 1.);
    float blue = clamp(.44 * deep + .62 * shade + .34 * steep * deep, 0., .92);
    vec3 hollow = mix(vec3(.64, .79, .98), vec3(.34, .51, .86), clamp(shade * .9 + .15 * deep, 0., 1.));
    vec4 light = vec4(hollow * blue, blue) * (1. - shine * .9) + vec4(vec3(1., .99, .95) * shine, shine) * .9;
    return light * _Color.a;
}
