// Plastic that was lit at the corners of its triangles: for dense models where every pixel counts. Only what has sharp edges is left.
#include Shadow
#include Window
#include Finish
in vec3 shaded; in vec4 sunny; in vec3 shine; in vec3 shadowPlace;
#ifdef PRINTED
#include Ink
in vec4 paintPrinted; in vec3 mirror; in vec4 inks; in vec4 secondTint;
#endif
uniform sampler2DShadow shadows; uniform vec3 key;
out vec4 result;
void main() {
    float light = arriving(shadows, shadowPlace);
#ifdef PRINTED
    vec3 paint = paintPrinted.rgb;
    if (paintPrinted.a > .5) paint = print(paint, inks, secondTint);
    result = vec4(finish(paint * (shaded + sunny.rgb * light) + mirror + sunny.rgb * light * sunny.a * window(shine)), 1);
#else
    result = vec4(finish(shaded + light * (sunny.rgb + key * sunny.a * window(shine))), 1);
#endif
}
