// The cast's shadows on whatever the kept picture shows: from its depth to the shadow map.
in vec2 spot; uniform sampler2D depth; uniform vec2 origin; uniform vec4 along; // where the kept picture begins, and its ways right and up
uniform mat4 toLight; uniform int reads; uniform float texel; uniform float fall; // how much the depth of the ground changes from row to row
uniform sampler2DShadow shadows; uniform sampler2DShadow setShadows; uniform vec3 onGround; uniform vec3 onWalls; out vec4 result;
void main() {
    vec2 there = origin + along.xy * spot.x + along.zw * spot.y;
    float deep = texture(depth, there).r;
    vec4 p = toLight * vec4(there, deep, 1);
    vec3 s = p.xyz / p.w - vec3(0, 0, .002);
    float taken = 0.;
    vec2 away = reads > 1 ? vec2(.9, .4) * texel : vec2(0);
    for (int i = 0; i < reads; i++) {
        vec3 near = s + vec3(away, 0);
        taken += max(texture(setShadows, near) - texture(shadows, near), 0.); // only what the set leaves light can grow dark
        away = vec2(-away.y, away.x);
    }
    taken *= step(max(abs(s.x - .5), abs(s.y - .5)), .5) / float(reads); // beyond the map nothing is known
    float level = clamp(abs(dFdy(deep)) * fall, 0., 1.);
    result = vec4(mix(vec3(1), mix(onWalls, onGround, level), taken), 1);
}
