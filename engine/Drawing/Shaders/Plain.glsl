// Its own colour, whatever the light.
void paint(inout Paint p) { p.glow = 1. / max(glowing, .01); p.colour /= 1.15; p.gloss = 0.; }
