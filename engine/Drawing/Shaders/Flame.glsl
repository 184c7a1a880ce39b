// Tongues that lean and stretch, more the higher they are; _FlameHeight is where they sway by the full _FlameSway.
void shape(inout vec3 place) {
    float high = max(place.y, 0.) / max(_FlameHeight.x, .01), turn = place.x * 2. + place.z * 3.;
    place.x += _FlameSway.x * high * high * sin(time * 7. + turn);
    place.z += _FlameSway.x * .5 * high * high * sin(time * 5.3 + turn);
    place.y *= 1. + .12 * sin(time * 9. + turn);
}
