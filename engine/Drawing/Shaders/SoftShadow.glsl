// How soft a shadow is, in studs: hardly where a thing touches, more where it is far above. The light is a window, not a point.
// Of all that hides the light there: the share that is more than half a stud away, and more than two.
float softness(float near, float far) { return .06 + .1 * near + .16 * far; }
// The same for toys before a kept picture, where there is less time to look: the share that is more than 1.2 studs away.
float softness(float far) { return .05 + .15 * far; }

// Places in a disc, always the same, so that nothing is grainy.
vec2 disc(int i, float count) {
    float turn = float(i) * 2.39996;
    return sqrt((float(i) + .5) / count) * vec2(cos(turn), sin(turn));
}
