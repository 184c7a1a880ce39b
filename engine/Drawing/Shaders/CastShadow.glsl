#include Shadow
in vec3 world; uniform sampler2DShadow shadows; uniform sampler2DShadow setShadows; uniform vec3 tint; out vec4 result;
void main() {
    float taken = lit(setShadows, world, .006) - lit(shadows, world, .006); // low things such as studs do not count
    result = vec4(mix(vec3(1), tint, taken), 1);
}
