// A toy in the light of the machine: dark inside, bright at its edges. _Lens is the place and the radius of the viewfinder: there it has a hole,
// through which one sees what is inside.
void paint(inout Paint p) {
    vec3 through = eye + (p.world - eye) * ((_Lens.z - eye.z) / (p.world.z - eye.z));
    if (distance(through.xy, _Lens.xy) < _Lens.w) discard;
    float edge = 1. - max(dot(normalize(facing), normalize(eye - p.world)), 0.);
    vec3 light = mix(vec3(.012, .07, .15), vec3(.16, .62, .86), edge * edge);
#ifdef PRINTED
    // Eyes and mouth are printed dark: here they shine.
    if (printed > .5) light = mix(vec3(.55, .95, 1.), light, smoothstep(.05, .22, dot(p.colour, vec3(.3, .6, .1))));
#endif
    p.colour = light;
    p.glow = 1. / max(glowing, .01);
    p.gloss = 0.;
}
