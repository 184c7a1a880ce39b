// A quad over the whole picture; spot runs from 0, 0 at its lower left.
out vec2 spot;
void main() {
    spot = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    gl_Position = vec4(spot * 2. - 1., 1, 1);
#ifdef UPSIDE_DOWN
    spot.y = 1. - spot.y;
#endif
}
