// The cast's shadows on whatever the kept picture shows: from its depth to the place in the world, from there to the shadow map.
in vec2 spot; uniform sampler2D depth; uniform mat4 toWorld; uniform vec2 origin; uniform vec4 along; // where the kept picture begins, and its ways right and up
uniform mat4 light; uniform sampler2DShadow shadows; uniform sampler2DShadow setShadows;
uniform vec3 onGround; uniform vec3 onWalls; out vec4 result;
void main() {
    vec2 there = origin + along.xy * spot.x + along.zw * spot.y;
    vec4 p = toWorld * vec4(there, texture(depth, there).r, 1);
    vec3 world = p.xyz / p.w, s = (light * vec4(world, 1)).xyz * .5 + .5 - vec3(0, 0, .002);
    // Only what the set leaves light can grow dark.
    float taken = max(texture(setShadows, s) - texture(shadows, s), 0.);
    taken *= step(max(abs(s.x - .5), abs(s.y - .5)), .5); // beyond the map nothing is known
    float level = abs(normalize(cross(dFdx(world), dFdy(world))).y);
    result = vec4(mix(vec3(1), mix(onWalls, onGround, level), taken), 1);
}
