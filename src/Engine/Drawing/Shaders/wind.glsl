// The picture sways in the wind above its foot, and can be twirled and turned.
uniform float _Wind_Speed;
uniform vec2 _Wind_Strength;
uniform float _Wind_Contrast;
uniform float _Wind_Density;
uniform float _Wind_Direction;
uniform float _Fix_Height;
uniform float _Twirl_Strength;
uniform float _RotateUV;

vec4 shade()
{
    vec2 place = fx.xy - .5;
    float angle = radians(_RotateUV) + _Twirl_Strength * length(place);
    place = mat2(cos(angle), -sin(angle), sin(angle), cos(angle)) * place + .5;
    float gust = sin(time * _Wind_Speed * 6.2832 + place.y * _Wind_Density + place.x * _Wind_Direction);
    gust = sign(gust) * pow(abs(gust), max(_Wind_Contrast, .01));
    float free = max(place.y - _Fix_Height, 0.);
    return pictureAt(place + gust * free * _Wind_Strength * .05) * tint;
}
