// Shiny toy plastic. Colours are squared on the way in and rooted on the way out.
// A material's own shader can change the paint: void paint(inout Paint p).
#include Shadow
in vec3 world; in vec3 facing; in vec3 place; in vec4 colour; in vec3 skyGlowRim;
uniform vec3 eye; uniform vec3 sun; uniform vec3 sunSide; uniform vec3 sunUp;
uniform vec3 key; uniform vec3 below; uniform vec3 above; uniform vec3 fill; uniform vec3 mirrorLow; uniform vec3 mirrorHigh; uniform float glowing;
uniform sampler2DShadow shadows;
uniform float time;
#ifdef PRINTED
in vec4 inks; in vec4 secondTint; in float printed;
uniform sampler2D _MainTex; uniform sampler2D _SecondaryTex;
#endif
#ifdef FADED
in float cover;
#endif
#ifdef VALUES
flat in int thing;
in vec3 local;
uniform samplerBuffer things;
vec4 value(int i) { return texelFetch(things, thing + i); }
#endif
#if LAMPS > 0
uniform vec4 lamps[LAMPS]; // place, reach
uniform vec4 lampColours[LAMPS];
#endif
#ifdef BEAM
uniform mat4 beam; uniform vec3 beamColour; uniform vec3 beamFrom; uniform vec3 beamShape; // 2 / width, 2 / height, bar
#endif
out vec4 result;

// What a material can change: colour (squared), gloss, how much it shines by itself, its cover. uv is a place on the thing, local one in the measures of its model.
struct Paint { vec3 colour; float gloss; float glow; float cover; vec2 uv; vec3 local; vec3 world; };
#include HOOK

void main() {
    vec3 n = normalize(facing), v = normalize(eye - world), r = reflect(-v, n);
    Paint p = Paint(colour.rgb, colour.a, skyGlowRim.y, 1., place.xy, world, world);
#ifdef VALUES
    p.local = local;
#endif
#ifdef FADED
    p.cover = cover;
#endif
    float open = skyGlowRim.x;
#ifdef PRINTED
    if (printed > .5) {
        vec4 ink = texture(_MainTex, inks.xy);
        vec3 dry = ink.rgb / max(ink.a, .004);
        p.colour = mix(p.colour, dry * dry, ink.a);
#ifdef SECOND
        ink = texture(_SecondaryTex, inks.zw);
        dry = ink.rgb / max(ink.a, .004) * secondTint.rgb;
        p.colour = mix(p.colour, dry * dry, ink.a * secondTint.a);
#endif
        p.uv = inks.xy;
    }
#endif
    open *= 1. - .45 * smoothstep(.52, .28, length(fract(place.xy) - .5)) * (1. - place.z); // shade round each stud
#ifdef PAINT
    paint(p);
#endif
    float front = max(dot(n, v), 0.);
    vec3 direct = key * smoothstep(-.15, 1., dot(n, sun)) * lit(shadows, world + n * .04, .0012);
    vec3 light = direct + (mix(below, above, n.y * .5 + .5) + fill * front) * open;

    vec2 lamp = abs(vec2(dot(r, sunSide), dot(r, sunUp)));
    vec3 shine = direct * .23 * smoothstep(.40, .14, max(lamp.x, lamp.y)) * step(0., dot(r, sun)); // a window mirrored in the plastic
    vec3 room = mix(mirrorLow, mirrorHigh, max(r.y, 0.)) * (.6 + .4 * smoothstep(-.4, .3, r.y));
    float edge = 1. - front;
    shine += room * open * (.02 + .42 * edge * edge * edge) * skyGlowRim.z;

#if LAMPS > 0
    for (int i = 0; i < LAMPS; i++) {
        vec3 way = lamps[i].xyz - world;
        float distance2 = dot(way, way), left = 1. / (1. + distance2 / (lamps[i].w * lamps[i].w));
        way *= inversesqrt(distance2);
        vec3 glow = lampColours[i].rgb * left * left * open;
        light += glow * smoothstep(-.15, 1., dot(n, way));
        shine += glow * smoothstep(.88, .97, dot(r, way)) * .25;
    }
#endif
#ifdef BEAM
    vec3 pane = (beam * vec4(world, 1)).xyz;
    vec2 across = abs(pane.xy), soft = (.04 + .022 * pane.z) * beamShape.xy;
    vec2 glass = smoothstep(1. + soft, 1. - soft, across) * smoothstep(beamShape.z - soft, beamShape.z + soft, across);
    light += beamColour * glass.x * glass.y * step(0., pane.z) * max(dot(n, beamFrom), 0.);
#endif
    vec3 c = mix(p.colour * light, p.colour * 1.7, p.glow * glowing) + p.gloss * shine;
    c = c * (1. + .15 * c) / (1. + .5 * c);
    c = max(mix(vec3(dot(c, vec3(.3, .6, .1))), c, 1.12), 0.);
    result = vec4(sqrt(c) * p.cover, p.cover);
}
