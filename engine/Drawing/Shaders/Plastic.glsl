// Shiny toy plastic, lit at every pixel.
// A material's own shader can change the paint: void paint(inout Paint p).
#include Shadow
#include Light
#include Window
#include Finish
in vec3 world; in vec3 facing; in vec3 shadowPlace; in vec3 place; in vec4 colour; in vec3 skyGlowRim;
uniform sampler2DShadow shadows;
uniform float time;
#ifdef PRINTED
in vec4 inks; in vec4 secondTint; in float printed;
#include Ink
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
out vec4 result;

// What a material can change: colour (squared), gloss, how much it shines by itself, its cover. uv is a place on the thing, local one in the measures of its model.
struct Paint { vec3 colour; float gloss; float glow; float cover; vec2 uv; vec3 local; vec3 world; };
#include HOOK

void main() {
    vec3 n = normalize(facing);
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
        p.colour = print(p.colour, inks, secondTint);
        p.uv = inks.xy;
    }
#endif
    open *= 1. - .45 * smoothstep(.52, .28, length(fract(place.xy) - .5)) * (1. - place.z) * max(n.y, 0.); // shade round each stud
#ifdef PAINT
    paint(p);
#endif
    float direct;
    vec3 soft, view, mirrored;
    shade(world, n, open, skyGlowRim.z, direct, soft, view, mirrored);
    vec3 sunny = key * direct * arriving(shadows, shadowPlace);
    vec3 c = mix(p.colour * (soft + sunny), p.colour * 1.7, p.glow * glowing) + p.gloss * (sunny * window(view) + mirrored);
    result = vec4(finish(c) * p.cover, p.cover);
}
