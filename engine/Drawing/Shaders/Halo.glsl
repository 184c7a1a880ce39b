in vec2 local; uniform vec3 colour; out vec4 result;
void main() {
    float near = max(1. - length(local), 0.);
    result = vec4(colour * near * near * (3. - 2. * near), 1);
}
