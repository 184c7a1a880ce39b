// A sky of up to five colours from its top to the horizon: a band between each two, and one beyond either end.
uniform vec4 colours[5]; uniform vec2 span; uniform int last; // top and horizon
out vec3 colour;
void main() {
    int line = gl_InstanceID + (gl_VertexID >> 1) - 1;
    colour = colours[clamp(line, 0, last)].rgb;
    float height = line < 0 ? max(span.x, 1.) : line > last ? min(span.y, 0.) : mix(span.x, span.y, float(line) / float(max(last, 1)));
#ifdef UPSIDE_DOWN
    height = 1. - height;
#endif
    gl_Position = vec4((gl_VertexID & 1) * 2 - 1, height * 2. - 1., 1, 1);
}
