// The picture crumbles along a noise as _Cut goes from 0 to 1; a glowing line runs along the edge.
uniform float _Cut;
uniform float _RefStrength;
uniform float _OutThinkness;
uniform vec4 _Color;
uniform vec4 _OutLineColor;

float random(vec2 cell) { return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453); }

float noise(vec2 at)
{
    vec2 cell = floor(at), part = smoothstep(0., 1., fract(at));
    return mix(mix(random(cell), random(cell + vec2(1., 0.)), part.x), mix(random(cell + vec2(0., 1.)), random(cell + 1.), part.x), part.y);
}

vec4 shade()
{
    float grain = noise(fx.xy * 9.) * .65 + noise(fx.xy * 23.) * .35;
    vec4 shown = pictureAt(fx.xy + (grain - .5) * _RefStrength * _Cut) * tint * vec4(_Color.rgb * _Color.a, _Color.a);
    float left = grain - mix(-.02, 1.02 + _OutThinkness, _Cut);
    float line = 1. - smoothstep(0., max(_OutThinkness, .001), left);
    vec4 lit = vec4(mix(shown.rgb, _OutLineColor.rgb * shown.a, line * _OutLineColor.a * step(.001, _Cut)), shown.a);
    return lit * smoothstep(-.02, .02, left);
}
