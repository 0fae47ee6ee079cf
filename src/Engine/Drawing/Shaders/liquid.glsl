// The picture filled up to _FillAmount, with a waving surface.
uniform float _FillAmount;
uniform float _WaveStrength;
uniform float _WaveSpeed;
uniform float _WaveFrequency;
uniform float _SurfaceWave;

vec4 shade()
{
    float inside = sin(fx.y * _WaveFrequency * 6.2832 + time * _WaveSpeed) * _WaveStrength;
    float wave = sin(fx.x * _WaveFrequency * 6.2832 - time * _WaveSpeed) * _SurfaceWave;
    float surface = _FillAmount + wave * step(.001, _FillAmount) * step(_FillAmount, .999);
    float below = (surface - fx.y) / max(fwidth(fx.y), .0001);
    return pictureAt(fx.xy + vec2(inside, 0.)) * tint * clamp(below + .5, 0., 1.);
}
