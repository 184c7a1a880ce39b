// Water and cloth: the thing sways along its own x and z. _WaveHeight is in units, _WaveLength too, _WaveSpeed in waves a second.
void shape(inout vec3 place) {
    float way = 6.2832 / max(_WaveLength.x, .01), now = time * _WaveSpeed.x * 6.2832;
    place += _WaveWay.xyz * _WaveHeight.x * (sin(place.x * way + now) + .5 * sin(place.z * way * 1.7 - now * .8));
}
