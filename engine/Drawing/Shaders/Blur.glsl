in vec2 spot; uniform sampler2D picture; uniform sampler2D depth; uniform vec2 focus; uniform vec2 step; out vec4 result;
void main() {
    vec4 sum = vec4(0);
    for (int i = -4; i <= 4; i++) {
        vec2 p = spot + step * float(i);
        float far = smoothstep(focus.x, focus.y, texture(depth, p).r) + .02;
        float weight = far * exp(-float(i * i) * .12);
        sum += vec4(texture(picture, p).rgb, 1) * weight;
    }
    result = vec4(sum.rgb / sum.a, 1);
}
