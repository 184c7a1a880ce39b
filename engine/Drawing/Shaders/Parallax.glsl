// A picture that was taken from another place fades away. How far off something is it knows only where it shows it: nearly there is near enough.
in vec2 spot; uniform sampler2D picture; uniform sampler2D depth; uniform sampler2D shade;
uniform vec3 corner; uniform vec3 right; uniform vec3 up; uniform vec3 way; uniform vec4 sky;
uniform vec3 nearness; // of the middle of the scene, of what has no depth, and how much less the deepest has
uniform float left; out vec4 result;
void main() {
    vec3 ray = corner + right * spot.x + up * spot.y;
    vec2 far = ray.xy / ray.z, shift = way.xy - far * way.z, still = sky.xy + sky.zw * spot;
    far += .5;
    vec2 there = far + shift * nearness.x;
    float deep = texture(depth, there).r;
    if (deep < 1.) there = far + shift * (nearness.y - nearness.z * deep);
    else if (texture(depth, still).r == 1.) there = still;
    // An eye that draws back sees more than the picture shows.
    if (clamp(there, 0., 1.) != there) { result = vec4(0); return; }
    result = vec4(texture(picture, there).rgb * texture(shade, spot).rgb, 1) * left;
}
