// Two pictures that stream along a line, one over the other.
uniform sampler2D _Stream01;
uniform sampler2D _Stream02;
uniform vec2 _Stream01Offset;
uniform vec2 _Stream02Offset;
uniform float _Repeats;

vec4 shade()
{
    vec2 place = vec2(uv.x * _Repeats, uv.y);
    vec4 below = texture(_Stream01, place + _Stream01Offset);
    vec4 above = texture(_Stream02, place + _Stream02Offset);
    return (below + above * (1. - below.a)) * tint;
}
