void paint(inout Paint p) { this is no GLSL }
