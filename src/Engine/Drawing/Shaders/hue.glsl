// The picture in other colours. Each shift goes from -180 to 180: the hue in degrees, the others from nothing to twice as much.
uniform float _HueShift;
uniform float _Saturation;
uniform float _Lightness;

vec4 shade()
{
    vec4 shown = texture(picture, uv);
    vec3 colour = shown.rgb / max(shown.a, .001);
    // Turning around the line of greys changes the hue alone.
    float angle = radians(_HueShift);
    vec3 grey = vec3(.57735);
    colour = colour * cos(angle) + cross(grey, colour) * sin(angle) + grey * dot(grey, colour) * (1. - cos(angle));
    float light = dot(colour, vec3(.299, .587, .114));
    colour = mix(vec3(light), colour, 1. + _Saturation / 180.);
    colour = mix(colour, vec3(step(0., _Lightness)), abs(_Lightness) / 180.);
    return vec4(clamp(colour, 0., 1.) * shown.a, shown.a) * tint;
}
