// Covers the picture but for a round opening: closed at _Amount 0, all open at 1. Its middle is _Middle; the rim is soft by _Softness.
vec4 cover(vec2 spot) {
    vec2 away = (spot - _Middle.xy) * vec2(aspect, 1);
    float reach = length(vec2(aspect, 1) * (.5 + abs(_Middle.xy - .5))) + _Softness.x;
    float closed = smoothstep(0., 1., (length(away) - _Amount.x * reach) / max(_Softness.x, .001) + 1.) * _Color.a;
    return vec4(_Color.rgb * closed, closed);
}
