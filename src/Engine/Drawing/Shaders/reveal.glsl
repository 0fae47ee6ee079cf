// Only what lies above a line in the world is seen, or below it when _RevealDir is -1.
uniform float _RevealY, _RevealSoftness, _RevealDir;

vec4 shade()
{
    float inside = (world.y - _RevealY) * _RevealDir;
    return texture(picture, uv) * tint * clamp(inside / max(_RevealSoftness, 1e-4), 0., 1.);
}
