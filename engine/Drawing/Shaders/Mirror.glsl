// MASKED mirrors only what stands about there, not what is behind it.
in vec3 world; in vec2 local; in vec4 seen; uniform vec3 eye; uniform float time;
uniform sampler2D picture; uniform sampler2D depth;
uniform vec2 origin; uniform vec4 along; // where the picture begins, and its ways right and up
uniform vec2 sides; // between them this scene is seen
out vec4 result;
void main() {
    float steep = inversesqrt(dot(world - eye, world - eye)) * (eye.y - world.y);
    float wave = sin(world.z * 7. - world.x * 1.3 - time * 1.7) + sin(world.z * 3.1 + world.x * .8 + time);
    vec3 spot = seen.xyz / seen.w * .5 + .5;
    spot.x += wave * min(.002 + .004 * (1. - local.y), .009);
    spot.x = sides.y - abs(sides.y - sides.x - abs(spot.x - sides.x)); // beyond the frame, what is inside it again
    vec2 place = origin + along.xy * spot.x + along.zw * spot.y;
    float there = (1. - steep) * (1. - steep) * smoothstep(1., .93, spot.y) * smoothstep(0., .45, local.y);
#ifdef MASKED
    there *= step(texture(depth, place).r, spot.z + .004) * smoothstep(0., .12, min(local.x, 1. - local.x));
#endif
    result = vec4(texture(picture, place).rgb, there);
}
