// Night with soft holes round lamps.
in vec2 spot; uniform vec4 colour; uniform vec4 glows[16]; uniform int count; uniform float aspect; out vec4 result; // glows: place, radius, strength
void main() {
    float dark = colour.a;
    for (int i = 0; i < count; i++) {
        vec2 away = (spot - glows[i].xy) * vec2(aspect, 1.) / glows[i].z;
        float near = max(1. - dot(away, away), 0.);
        dark *= 1. - glows[i].w * near * near * (3. - 2. * near);
    }
    result = vec4(colour.rgb * dark, dark);
}
