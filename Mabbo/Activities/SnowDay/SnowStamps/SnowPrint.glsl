// What is pressed into the snow: _MainTex says how high it lies, grey is its level. The light comes from the upper left of the picture.
// A trail is a round print drawn out to _Length, counted in halves of its width.
uniform sampler2D _MainTex;
vec2 at(vec2 spot) { return _Length.x > 0. ? vec2(.5 * min(1., min(spot.x, 1. - spot.x) * _Length.x), spot.y) : spot; }
float height(vec2 place) { return texture(_MainTex, place).r - .502; }
vec4 cover(vec2 spot) {
    vec2 place = at(spot), right = dFdx(place) * 1.5, up = dFdy(place) * 1.5;
    float here = height(place);
    vec2 slope = vec2(height(place + right) - height(place - right), height(place + up) - height(place - up));
    float lit = dot(slope, vec2(.75, -.66)) * _Steepness.x;
    float deep = smoothstep(.03, .45, -here), shade = clamp(-lit, 0., 1.), shine = clamp(lit, 0., 1.);
    float blue = clamp(.46 * deep + .62 * shade, 0., .9);
    vec3 hollow = mix(vec3(.66, .80, .98), vec3(.36, .53, .86), clamp(shade * .9 + .15 * deep, 0., 1.));
    vec4 snow = vec4(hollow * blue, blue);
    snow = snow * (1. - shine * .9) + vec4(vec3(1., .99, .96) * shine, shine) * .9;
    return snow * _Color.a;
}
