// The picture without its colours.
vec4 shade()
{
    vec4 shown = texture(picture, uv) * tint;
    return vec4(vec3(dot(shown.rgb, vec3(.299, .587, .114))), shown.a);
}
