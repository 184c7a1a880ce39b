// The same light on all of the picture: from none to twice as much.
uniform vec3 tone; out vec4 result;
void main() { result = vec4(tone, 1) / 2.; }
