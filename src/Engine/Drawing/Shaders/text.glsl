// The picture holds distances to the outline of each letter: half is on it, and the full range is 24 pixels of the master size.
// fx.x widens the letter, fx.y softens its edge. Deeper inside than fx.z it lies below another one, and stays clear so that
// it doesn't shine through when both fade; 0 for nowhere. All in these pixels.
vec4 shade()
{
    vec2 size = vec2(textureSize(picture, 0));
    vec2 across = dFdx(uv) * size, down = dFdy(uv) * size;
    float pixel = sqrt(.5 * (dot(across, across) + dot(down, down)));
    float inside = (texture(picture, uv).r - .5) * 24. + fx.x;
    float hidden = fx.z > 0. ? clamp((inside - fx.z) / pixel - .5, 0., 1.) : 0.;
    return tint * (clamp(inside / max(pixel, fx.y * 2.) + .5, 0., 1.) - hidden);
}
