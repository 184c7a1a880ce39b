vec4 cover(vec2 spot) { return vec4(_Color.rgb * _Color.a, _Color.a); }
