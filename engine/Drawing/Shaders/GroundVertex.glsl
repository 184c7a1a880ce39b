// Quads on the ground under the cast.
uniform vec4 spots[16]; // middle, strength
uniform float radii[16]; uniform vec2 slope;
uniform mat4 view;
out vec3 world; out vec2 local; out float strength;
void main() {
    vec4 spot = spots[gl_InstanceID];
    local = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2. - 1.;
    world = spot.xyz + vec3(local.x, 0, local.y) * radii[gl_InstanceID] + vec3(0, .05, 0);
    world.y += dot(slope, world.xz - spot.xz);
    strength = spot.w;
    gl_Position = view * vec4(world, 1);
    gl_Position.z -= .005 * gl_Position.w; // also over studs and puddles
}
