// A stretch of water that mirrors an upright picture standing at the given z.
// From a point to the mirrored point is a linear step, so the corners are enough.
uniform vec4 area; // left, back, right, front
uniform float level; uniform float standing; uniform vec3 eye;
uniform mat4 view;
out vec3 world; out vec2 local; out vec4 seen;
void main() {
    local = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    world = vec3(mix(area.x, area.z, local.x), level, mix(area.w, area.y, local.y));
    vec3 way = world - eye;
    seen = view * vec4(world * way.z + (standing - world.z) * way * vec3(1, -1, 1), way.z);
    gl_Position = view * vec4(world, 1);
    gl_Position.z -= .002 * gl_Position.w;
}
