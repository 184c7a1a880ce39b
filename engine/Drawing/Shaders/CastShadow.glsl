// The cast's shadows on whatever the kept picture shows: from its depth to the shadow map.
in vec2 spot; uniform sampler2D depth; uniform vec2 origin; uniform vec4 along; // where the kept picture begins, and its ways right and up
uniform mat4 toLight; uniform vec2 unit; // a stud's share of the shadow map, across and in depth
uniform float texel; uniform float fall; // how much the depth of the ground changes from row to row
uniform sampler2DShadow shadows; uniform sampler2DShadow setShadows; uniform vec3 onGround; uniform vec3 onWalls; out vec4 result;
#ifdef SOFT
#include SoftShadow
#endif
void main() {
    vec2 there = origin + along.xy * spot.x + along.zw * spot.y;
    float deep = texture(depth, there).r;
    vec4 p = toLight * vec4(there, deep, 1);
    vec3 s = p.xyz / p.w - vec3(0, 0, .002);
    float taken = 0.;
#ifdef SOFT
    // Close enough to each other that nothing thin slips through between them.
    float hidden = 0., far = 0., reach = softness(1.) * unit.x;
    for (int i = 0; i < 12; i++) hidden += 1. - texture(shadows, s + vec3(disc(i, 12.) * reach, 0));
    int count = hidden < .01 ? 0 : 14;
    for (int i = 0; i < count - 2; i++) far += 1. - texture(shadows, s + vec3(disc(i, 12.) * reach, -1.2 * unit.y));
    float wide = max(softness(far / max(hidden, .01)) * unit.x, texel);
    for (int i = 0; i < count; i++) {
        vec3 near = s + vec3(disc(i, 14.) * wide, 0);
        taken += max(texture(setShadows, near) - texture(shadows, near), 0.) / 14.; // only what the set leaves light can grow dark
    }
#else
    taken = max(texture(setShadows, s) - texture(shadows, s), 0.);
#endif
    taken *= step(max(abs(s.x - .5), abs(s.y - .5)), .5); // beyond the map nothing is known
    float level = clamp(abs(dFdy(deep)) * fall, 0., 1.);
    result = vec4(mix(vec3(1), mix(onWalls, onGround, level), taken), 1);
}
