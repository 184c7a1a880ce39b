// The shadow that each of the cast throws away from a lamp.
uniform vec4 spots[16]; // foot, strength
uniform vec4 lamp; // place, reach
uniform mat4 view;
out vec3 world; out vec2 local; out float strength;
void main() {
    vec4 spot = spots[gl_InstanceID];
    vec2 away = normalize(spot.xz - lamp.xz + vec2(.001, 0)), side = vec2(-away.y, away.x);
    local = vec2((gl_VertexID & 1) * 2 - 1, gl_VertexID >> 1);
    vec2 p = spot.xz + away * (local.y * 5.) - side * local.x * (.6 + .8 * local.y);
    world = vec3(p.x, spot.y + .05, p.y); strength = spot.w;
    gl_Position = view * vec4(world, 1);
    gl_Position.z -= .005 * gl_Position.w;
}
