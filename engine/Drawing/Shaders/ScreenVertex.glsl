// A quad over the whole picture; spot runs from 0, 0 at its lower left.
out vec2 spot;
#ifdef PART
uniform vec2 origin; uniform vec4 along; // only a part is read: its lower left, then the ways along its lower and its left side
#endif
void main() {
    spot = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    gl_Position = vec4(spot * 2. - 1., 1, 1);
#ifdef PART
    spot = origin + along.xy * spot.x + along.zw * spot.y;
#endif
#ifdef UPSIDE_DOWN
    spot.y = 1. - spot.y;
#endif
}
