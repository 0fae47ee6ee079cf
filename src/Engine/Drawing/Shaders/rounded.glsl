// A box with round corners. uv counts from its middle, in the same units as fx: half the size, the radius, and the width
// of a frame (0 fills the box).
vec4 shade()
{
    vec2 corner = abs(uv) - fx.xy + fx.z;
    float outside = length(max(corner, 0.)) + min(max(corner.x, corner.y), 0.) - fx.z;
    if (fx.w > 0.) outside = abs(outside + fx.w * .5) - fx.w * .5;
    float pixel = length(vec2(dFdx(uv.x), dFdy(uv.x))) + 1e-6;
    return tint * clamp(.5 - outside / pixel, 0., 1.);
}
