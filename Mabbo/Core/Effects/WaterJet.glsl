// A jet of water, or of whatever has _Color: streaks run along it, clear at its edges.
// _Length is in studs, _MainTex_Offset says how far the streaks have run.
vec4 cover(vec2 spot) {
    float along = spot.x * _Length.x + _MainTex_Offset.x, across = abs(spot.y * 2. - 1.);
    float rim = .84 + .16 * sin(along * 9.) * sin(along * 4.3 + 1.);
    float body = 1. - smoothstep(rim - .22, rim, across);
    float streak = smoothstep(.35, .95, sin(along * 6.5 + spot.y * 4.) * sin(along * 2.7 - spot.y * 7.));
    float gleam = 1. - smoothstep(.05, .32, abs(spot.y - .36));
    vec3 water = mix(_Color.rgb, mix(_Color.rgb, vec3(1.), .47), gleam);
    water = mix(water, vec3(1.), .75 * streak);
    float seen = body * (.86 + .14 * streak);
    return vec4(water * seen, seen);
}
