// A second picture slides over the first one as light: stripes that repeat, or one band that comes and goes.
uniform sampler2D _ShineTex;
uniform vec2 _ShineTexOffset;
uniform float _UVRotation;

vec4 shade()
{
    vec4 shown = texture(picture, uv) * tint;
    float angle = radians(_UVRotation);
    vec2 place = mat2(cos(angle), sin(angle), -sin(angle), cos(angle)) * (fx.xy - .5) + .5;
    vec4 light = texture(_ShineTex, place + _ShineTexOffset);
    return vec4(shown.rgb + light.rgb * shown.a, shown.a);
}
