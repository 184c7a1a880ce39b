// Places count from 0 at the top of the picture to 2 at its foot.
vec4 cover(vec2 spot) {
    float place = 2. - 2. * spot.y;
    return vec4(mix(_TopColor.rgb, _BottomColor.rgb, smoothstep(_EndTop.x, _StartBottom.x, place)), 1);
}
