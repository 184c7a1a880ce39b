// What reaches a point of a toy's surface. Colours are squared on the way in and rooted on the way out.
uniform vec3 eye; uniform vec3 sun; uniform vec3 sunSide; uniform vec3 sunUp;
uniform vec3 key; uniform vec3 below; uniform vec3 above; uniform vec3 fill; uniform vec3 mirrorLow; uniform vec3 mirrorHigh; uniform float glowing;
#if LAMPS > 0
uniform vec4 lamps[LAMPS]; // place, reach
uniform vec4 lampColours[LAMPS];
#endif
#ifdef BEAM
uniform mat4 beam; uniform vec3 beamColour; uniform vec3 beamFrom; uniform vec3 beamShape; // 2 / width, 2 / height, bar
#endif

// direct: the share of the key light, before shadows; soft: all other light; view: which point of the lit window is mirrored; mirrored: what else is.
void shade(vec3 world, vec3 n, float open, float rim, out float direct, out vec3 soft, out vec3 view, out vec3 mirrored) {
    vec3 v = normalize(eye - world), r = reflect(-v, n);
    float front = max(dot(n, v), 0.);
    direct = smoothstep(-.15, 1., dot(n, sun));
    soft = (mix(below, above, n.y * .5 + .5) + fill * front) * open;

    view = vec3(dot(r, sunSide), dot(r, sunUp), dot(r, sun));
    vec3 room = mix(mirrorLow, mirrorHigh, max(r.y, 0.)) * (.6 + .4 * smoothstep(-.4, .3, r.y));
    float edge = 1. - front;
    mirrored = room * open * (.02 + .42 * edge * edge * edge) * rim;

#if LAMPS > 0
    for (int i = 0; i < LAMPS; i++) {
        vec3 way = lamps[i].xyz - world;
        float distance2 = dot(way, way), left = 1. / (1. + distance2 / (lamps[i].w * lamps[i].w));
        way *= inversesqrt(distance2);
        vec3 glow = lampColours[i].rgb * left * left * open;
        soft += glow * smoothstep(-.15, 1., dot(n, way));
        mirrored += glow * smoothstep(.88, .97, dot(r, way)) * .25;
    }
#endif
#ifdef BEAM
    vec3 pane = (beam * vec4(world, 1)).xyz;
    vec2 across = abs(pane.xy), blur = (.04 + .022 * pane.z) * beamShape.xy;
    vec2 glass = smoothstep(1. + blur, 1. - blur, across) * smoothstep(beamShape.z - blur, beamShape.z + blur, across);
    soft += beamColour * glass.x * glass.y * step(0., pane.z) * max(dot(n, beamFrom), 0.);
#endif
}
