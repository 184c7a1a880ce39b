// Parts of the picture; spot runs from 0, 0 at its lower left.
uniform vec4 patches[64]; // middle, half the size
out vec2 spot;
void main() {
    vec4 part = patches[gl_InstanceID];
    spot = part.xy + part.zw * (vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2. - 1.);
    gl_Position = vec4(spot * 2. - 1., 1, 1);
}
