// Mud that a squeegee takes off in four strips, from left to right. Each stroke runs down fast and slows.
uniform float _Wipe;

vec4 shade()
{
    float strip = min(floor(fx.x * 4.), 3.);
    float stroke = clamp(_Wipe * 4. - strip, 0., 1.);
    float edge = 1.2 - 1.56 * (1. - pow(1. - stroke, 1.45));

    // The blade pushes a wavy ridge ahead of it and leaves a thin smear behind.
    float above = fx.y - edge - sin(fx.x * 50.) * .008;
    float mud = 1. - smoothstep(-.006, .006, above);
    float smear = .3 * (1. - smoothstep(0., .28, above)) * (.7 + .3 * sin(fx.x * 140.));
    vec4 shown = pictureAt(fx.xy) * tint;
    shown.rgb *= 1. - .25 * smoothstep(-.07, 0., above) * mud;
    return shown * max(mud, smear);
}
