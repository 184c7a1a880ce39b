// Shows a thing from its foot up to the share _FillAmount of the way from _FillFrom to _FillTo, along its own height.
void paint(inout Paint p) { if (p.local.y > mix(_FillFrom.x, _FillTo.x, _FillAmount.x)) discard; }
