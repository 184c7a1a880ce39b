// One piece of a picture. Masks are drawn for the upper side and turned for the others; a side without one is straight.
// _Joined says for which sides (up, right, down, left) the neighbour is in its place: there the cut no longer shines.
uniform sampler2D _MainTex; uniform sampler2D _MaskUp; uniform sampler2D _MaskRight; uniform sampler2D _MaskDown; uniform sampler2D _MaskLeft;
float side(sampler2D mask, vec2 place) {
    // What is missing is only a dot large. Right at its edge a small copy of a picture already mixes with the opposite one.
    return textureSize(mask, 0).x < 3 ? 1. : ink(mask, clamp(place, .012, .988)).a;
}
vec4 cuts(vec2 spot) {
    vec2 up = spot * _MaskUp_Scale.xy + _MaskUp_Offset.xy, right = spot * _MaskRight_Scale.xy + _MaskRight_Offset.xy;
    vec2 down = spot * _MaskDown_Scale.xy + _MaskDown_Offset.xy, left = spot * _MaskLeft_Scale.xy + _MaskLeft_Offset.xy;
    return vec4(side(_MaskUp, up), side(_MaskRight, vec2(-right.y, right.x)), side(_MaskDown, -down), side(_MaskLeft, vec2(left.y, -left.x)));
}
// How much of the piece's upper face is there, as far as its edge can be seen.
float face(vec2 spot) {
    vec4 cut = max(cuts(spot) * vec4(step(spot.y, 1.), step(spot.x, 1.), step(0., spot.y), step(0., spot.x)), _Joined);
    return cut.x * cut.y * cut.z * cut.w;
}
vec4 cover(vec2 place) {
    vec2 spot = vec2(place.x, 1. - place.y);
    // Half a dot of each neighbour would let light through the closed cut: there both are whole.
    vec4 cut = min(cuts(spot) * (1. + 4. * _Joined), 1.);
    float seen = cut.x * cut.y * cut.z * cut.w;
    if (seen <= 0.) return vec4(0.);
    vec2 dot = .5 / vec2(textureSize(_MainTex, 0));
    vec3 colour = ink(_MainTex, clamp(spot * _MainTex_Scale.xy + _MainTex_Offset.xy, dot, 1. - dot)).rgb;
    if (_Rim.x > 0. && _Joined != vec4(1.)) {
        // The light comes from the upper left and catches the round edge.
        vec2 rim = _Rim.x / _MainTex_Scale.xy * vec2(-.7, 1.);
        colour = mix(colour, vec3(1.), .55 * (1. - face(spot + rim))) * (1. - .35 * (1. - face(spot - rim)));
    }
    colour = mix(colour, vec3(1.), max(_Plain.x, _Glint.x)) * _Color.rgb;
    return vec4(colour, 1.) * seen * _Color.a;
}
