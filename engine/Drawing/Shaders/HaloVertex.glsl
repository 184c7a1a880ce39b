// The glow in the air around a lamp.
uniform vec4 lamp; // place, radius
uniform mat4 view; uniform vec3 right; uniform vec3 up;
out vec2 local;
void main() {
    local = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2. - 1.;
    gl_Position = view * vec4(lamp.xyz + (right * local.x + up * local.y) * lamp.w, 1);
}
