// The picture on one side of a level line of the world: above it where _RevealDir is 1, below it where it is -1.
uniform float _RevealY;
uniform float _RevealSoftness;
uniform float _RevealDir;

vec4 shade()
{
    float inside = (world.y - _RevealY) * _RevealDir;
    return texture(picture, uv) * tint * clamp(inside / max(_RevealSoftness, .001), 0., 1.);
}
