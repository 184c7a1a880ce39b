// What is printed on a toy, over its paint.
uniform sampler2D _MainTex; uniform sampler2D _SecondaryTex;
vec3 print(vec3 paint, vec4 inks, vec4 secondTint) {
    vec4 ink = texture(_MainTex, inks.xy);
    vec3 dry = ink.rgb / max(ink.a, .004);
    paint = mix(paint, dry * dry, ink.a);
#ifdef SECOND
    ink = texture(_SecondaryTex, inks.zw);
    dry = ink.rgb / max(ink.a, .004) * secondTint.rgb;
    paint = mix(paint, dry * dry, ink.a * secondTint.a);
#endif
    return paint;
}
