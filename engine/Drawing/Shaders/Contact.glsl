in vec3 world; in vec2 local; in float strength; out vec4 result;
void main() {
    float near = max(1. - dot(local, local), 0.);
    result = vec4(mix(vec3(1), vec3(.45, .38, .42), near * near * strength), 1);
}
