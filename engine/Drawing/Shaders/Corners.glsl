// Plastic that was lit at the corners of its triangles: for dense models where every pixel counts.
#include Shadow
#include Finish
in vec3 shaded; in vec3 sunny; in vec3 shadowPlace;
#ifdef PRINTED
#include Ink
in vec4 paintPrinted; in vec4 mirroredWindow; in vec4 inks; in vec4 secondTint;
#endif
uniform sampler2DShadow shadows;
out vec4 result;
void main() {
    vec3 direct = sunny * lit(shadows, shadowPlace, .0012);
#ifdef PRINTED
    vec3 paint = paintPrinted.rgb;
    if (paintPrinted.a > .5) paint = print(paint, inks, secondTint);
    result = vec4(finish(paint * (shaded + direct) + mirroredWindow.rgb + mirroredWindow.a * direct), 1);
#else
    result = vec4(finish(shaded + direct), 1);
#endif
}
