// How brightly the plastic mirrors the window through which the key light falls; view is x and y on it, z behind the mirror below 0.
float window(vec3 view) {
    vec2 away = abs(view.xy);
    return .23 * smoothstep(.40, .14, max(away.x, away.y)) * step(0., view.z);
}
