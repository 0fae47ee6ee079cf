// A curtain with one upright hole. Its corners are parts of the picture, from the lower left.
uniform vec4 _HoleMin;
uniform vec4 _HoleMax;

vec4 shade()
{
    vec2 inside = step(_HoleMin.xy, fx.xy) * step(fx.xy, _HoleMax.xy);
    return tint * (1. - inside.x * inside.y);
}
