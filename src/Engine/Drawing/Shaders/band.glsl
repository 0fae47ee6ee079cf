// A band of light sweeps over the picture: at 0 it stands before the left edge, at 1 behind the right one.
uniform float _ScrollOffset;
uniform float _EffectRotation;
uniform vec4 _EffectColor;
uniform float _EffectIntensity;
uniform float _EffectAdditive;

vec4 shade()
{
    vec4 shown = texture(picture, uv) * tint;
    float angle = radians(_EffectRotation);
    float along = dot(fx.xy - .5, vec2(cos(angle), sin(angle))) + .5;
    float near = 1. - abs(along - mix(-.3, 1.3, _ScrollOffset)) / .25;
    float light = smoothstep(0., 1., near) * _EffectIntensity * _EffectColor.a;
    vec3 lit = _EffectColor.rgb * shown.a;
    return vec4(_EffectAdditive > .5 ? shown.rgb + lit * light : mix(shown.rgb, lit, clamp(light, 0., 1.)), shown.a);
}
