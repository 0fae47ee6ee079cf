// The picture without its colours.
vec4 shade()
{
    vec4 seen = texture(picture, uv);
    return vec4(vec3(dot(seen.rgb, vec3(.3, .59, .11))), seen.a) * tint;
}
