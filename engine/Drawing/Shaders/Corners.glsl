// Plastic that was lit at the corners of its triangles: for dense models where every pixel counts.
#include Shadow
#include Finish
in vec3 shaded; in vec3 sunny; in vec3 shadowPlace;
uniform sampler2DShadow shadows;
out vec4 result;
void main() { result = vec4(finish(shaded + sunny * lit(shadows, shadowPlace, .0012)), 1); }
