#include Shadow
in vec3 world; uniform sampler2DShadow shadows; uniform sampler2DShadow setShadows; uniform vec3 tint; out vec4 result;
void main() {
    // Low things such as studs do not count. Where the set has a shadow already one look is enough.
    vec3 s = (light * vec4(world, 1)).xyz * .5 + .5;
    float taken = max(0., texture(setShadows, s - vec3(0, 0, .006)) - lit(shadows, world, .006));
    result = vec4(mix(vec3(1), tint, taken), 1);
}
