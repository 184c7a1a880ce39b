// A toy in the light of the machine: dark inside, bright at its edges. _Lens is the place and the radius of the viewfinder: there only edges, eyes and
// mouth are left, so that one sees what is inside, and still whose inside it is. _Daylight says how bright the room still is, and how far the toy is lost
// in the dark.
void paint(inout Paint p) {
    float edge = 1. - max(dot(normalize(facing), normalize(eye - p.world)), 0.), drawn = edge * edge;
    vec3 light = mix(vec3(.012, .07, .15), vec3(.16, .62, .86), drawn);
#ifdef PRINTED
    // Eyes and mouth are printed dark: here they shine.
    if (printed > .5) {
        float ink = 1. - smoothstep(.05, .22, dot(p.colour, vec3(.3, .6, .1)));
        light = mix(light, vec3(.55, .95, 1.), ink);
        drawn = max(drawn, ink);
    }
#endif
    vec3 through = eye + (p.world - eye) * ((_Lens.z - eye.z) / (p.world.z - eye.z));
    if (drawn < .28 && distance(through.xy, _Lens.xy) < _Lens.w) discard;
    float day = _Daylight.x, lost = _Daylight.y;
    if (day <= 0. && lost >= 1.) discard;
    p.colour = mix(mix(light, vec3(.0017, .0092, .0262), lost), p.colour, day);
    p.glow = mix(1. / max(glowing, .01), p.glow, day);
    p.gloss *= day;
}
