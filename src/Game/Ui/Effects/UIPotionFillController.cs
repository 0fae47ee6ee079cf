/*
 * Keeps the settings of a liquid shader and hands them to its material. Each property setter goes
 * through SetClamped, which limits the value, stores it and has WriteAll send all five settings
 * again, scaled where the shader counts differently.
 */
namespace Orbolo;

/// <summary>Fills a flask with a waving liquid.</summary>
public class UIPotionFillController : ShaderEffect
{
    [Bound] internal float fillAmount = .55f, waveStrength = .4f, waveSpeed = 2, waveFrequency = 6, surfaceWave = .04f;

    protected override string ShaderName => "liquid";

    public float FillAmount { get => fillAmount; set => SetClamped(ref fillAmount, value, 0, 1); }
    /// <summary>
    /// Written times .05: a strength of .4 reaches the shader as .02.
    /// </summary>
    public float WaveStrength { get => waveStrength; set => SetClamped(ref waveStrength, value, 0, 1); }
    public float WaveSpeed { get => waveSpeed; set => SetClamped(ref waveSpeed, value, 0, 10); }
    /// <summary>
    /// Written divided by a full turn: 6 reaches the shader as about .95.
    /// </summary>
    public float WaveFrequency { get => waveFrequency; set => SetClamped(ref waveFrequency, value, 0, 20); }
    public float SurfaceWave { get => surfaceWave; set => SetClamped(ref surfaceWave, value, 0, .15f); }

    void SetClamped(ref float field, float value, float min, float max)
    {
        field = Math.Clamp(value, min, max);
        WriteAll();
    }

    /// <summary>The shader counts waves across the whole picture and moves it by parts of its size.</summary>
    protected override void WriteAll() => material?
        .Set("_FillAmount", fillAmount).Set("_WaveStrength", waveStrength * .05f).Set("_WaveSpeed", waveSpeed)
        .Set("_WaveFrequency", waveFrequency / MathF.Tau).Set("_SurfaceWave", surfaceWave);
}
