// A picture, moved and scaled.
in vec2 spot;
uniform sampler2D picture; uniform vec2 origin; uniform vec4 along; // lower left, then the ways along its lower and its left side
out vec4 result;
void main() {
    vec2 place = origin + along.xy * spot.x + along.zw * spot.y;
    result = vec4(texture(picture, clamp(place, .0005, .9995)).rgb, 1);
}
