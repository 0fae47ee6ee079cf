// Fades a picture to white and lights it with a colour.
uniform float _WhiteAmount;
uniform vec4 _GlowColor;

vec4 shade()
{
    vec4 colour = texture(picture, uv) * tint;
    colour.rgb = mix(colour.rgb, vec3(colour.a), _WhiteAmount) + _GlowColor.rgb * colour.a;
    return colour;
}
