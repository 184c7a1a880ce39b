// Places a model's corners. What belongs to one thing, or to one of its rigid parts, is a record in "things".
layout(location=0) in vec3 position;
layout(location=1) in vec3 normal;
layout(location=2) in vec2 uv;
layout(location=3) in vec4 paint;
layout(location=4) in vec4 marks; // part, sky, glow, surface
uniform samplerBuffer things;
uniform int first; uniform int parts;
uniform mat4 view;
uniform float time;
#ifdef VALUES
flat out int thing;
#else
int thing;
#endif
vec4 value(int i) { return texelFetch(things, thing + i); }
#include HOOK
#ifndef DEPTH_ONLY
// Where the shadow is looked up, a little above the surface: on the map itself if one look is enough.
out vec3 shadowPlace;
#if TAPS == 1
uniform mat4 light;
vec3 onMap(vec3 world) { return (light * vec4(world, 1)).xyz * .5 + .5; }
#else
vec3 onMap(vec3 world) { return world; }
#endif
#endif
#ifdef CORNERS
#include Light
out vec3 shaded; out vec4 sunny; out vec3 shine;
#ifdef PRINTED
out vec4 paintPrinted; out vec3 mirror; out vec4 inks; out vec4 secondTint;
#endif
#elif !defined(DEPTH_ONLY)
out vec3 world; out vec3 facing; out vec3 place; out vec4 colour; out vec3 skyGlowRim;
#ifdef PRINTED
out vec4 inks; out vec4 secondTint; out float printed;
#endif
#ifdef FADED
out float cover;
#endif
#ifdef VALUES
out vec3 local;
#endif
#endif

void main() {
    thing = first + (gl_InstanceID * parts + int(marks.x)) * RECORD;
    vec4 p = vec4(position, 1), x = value(0), y = value(1), z = value(2);
    vec3 straight = normal;
#ifdef SHAPE
    // Two points beside it go the same way and tell how its surface leans now.
    vec3 side = normalize(cross(normal, abs(normal.y) < .9 ? vec3(0, 1, 0) : vec3(1, 0, 0))), other = cross(normal, side);
    vec3 a = position + side * .01, b = position + other * .01;
    shape(p.xyz); shape(a); shape(b);
    straight = normalize(cross(a - p.xyz, b - p.xyz) + normal * 1e-6);
#endif
    vec4 w = vec4(dot(x, p), dot(y, p), dot(z, p), 1);
    gl_Position = view * w;
#ifdef CORNERS
    vec4 tint = value(3), look = value(7);
    vec3 albedo = (int(marks.w) & 1) != 0 ? mix(paint.rgb, tint.rgb, look.w) : paint.rgb, soft, mirrored;
    albedo *= albedo;
    vec3 n = normalize(vec3(dot(x.xyz, straight), dot(y.xyz, straight), dot(z.xyz, straight)));
    float direct, gloss = paint.a * 2. * look.x, glow = marks.z / 255. * glowing;
    shade(w.xyz, n, mix(1., marks.y / 255., look.z), look.y, direct, soft, shine, mirrored);
    soft = mix(soft, vec3(1.7), glow);
    direct *= 1. - glow;
#ifdef PRINTED
    vec4 main = value(4), second = value(5);
    vec2 spot = clamp(uv, .005, .995);
    inks = vec4(spot * main.xy + main.zw, spot * second.xy + second.zw);
    inks.yw = 1. - inks.yw;
    secondTint = value(6);
    paintPrinted = vec4(albedo, (int(marks.w) & 2) != 0 ? 1. : 0.);
    mirror = gloss * mirrored;
    shaded = soft;
    sunny = vec4(key * direct, gloss);
#else
    shaded = albedo * soft + gloss * mirrored;
    sunny = vec4(key * direct * albedo, gloss * direct);
#endif
    shadowPlace = onMap(w.xyz + n * .04);
#elif !defined(DEPTH_ONLY)
    vec4 tint = value(3), look = value(7); // look: shine, rim, baked shade, how far the tint covers the paint
    int surface = int(marks.w);
    vec3 albedo = (surface & 1) != 0 ? mix(paint.rgb, tint.rgb, look.w) : paint.rgb;
    world = w.xyz;
#ifdef VALUES
    local = p.xyz;
#endif
    facing = vec3(dot(x.xyz, straight), dot(y.xyz, straight), dot(z.xyz, straight));
    shadowPlace = onMap(w.xyz + normalize(facing) * .04);
    bool isPrinted = (surface & 2) != 0;
    place = isPrinted ? vec3(.5, .5, 1) : vec3(uv, 0);
    colour = vec4(albedo * albedo, paint.a * 2. * look.x);
    skyGlowRim = vec3(mix(1., marks.y / 255., look.z), marks.z / 255., look.y);
#ifdef PRINTED
    vec4 main = value(4), second = value(5);
    vec2 spot = clamp(uv, .005, .995);
    inks = vec4(spot * main.xy + main.zw, spot * second.xy + second.zw);
    inks.yw = 1. - inks.yw; // the first row of a picture is on top
    secondTint = value(6);
    printed = isPrinted ? 1. : 0.;
#endif
#ifdef FADED
    cover = tint.a;
#endif
#endif
}
