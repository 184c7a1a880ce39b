// A sky of up to five colours from its top to the horizon.
in vec2 spot; uniform vec4 colours[5]; uniform vec3 span; out vec4 result; // top, horizon, last colour
void main() {
    float place = clamp((span.x - spot.y) / (span.x - span.y), 0., 1.) * span.z;
    vec3 c = colours[0].rgb;
    for (int i = 1; i < 5; i++) c = mix(c, colours[i].rgb, clamp(place - float(i - 1), 0., 1.));
    result = vec4(c, 1);
}
