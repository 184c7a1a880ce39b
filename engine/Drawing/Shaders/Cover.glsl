// The frame of shaders that colour every point of the picture: vec4 cover(vec2 spot), premultiplied.
in vec2 spot;
uniform vec4 values[VALUE_COUNT];
uniform float time; uniform float aspect;
out vec4 result;
vec4 value(int i) { return values[i]; }
vec4 ink(sampler2D picture, vec2 place) { return texture(picture, vec2(place.x, 1. - place.y)); } // the first row of a picture is on top
#include HOOK
void main() {
    // Some drivers without a card draw a plain colour wrongly; the lower bound keeps them from trying a short cut.
    result = max(cover(spot), vec4(0));
}
