/*
 * Hands its wind, twirl and turn values to the material each frame, so a value changed while
 * running shows without a further call. The writing is done in OnLateUpdate, after the frame's
 * updates, so changes made there still count in the same frame.
 */
namespace Orbolo;

/// <summary>Lets a picture sway in the wind, twirl and turn.</summary>
public class ShaderController : ShaderEffect
{
    [Bound] internal float rotateUV, twirlStrength;
    [Bound] internal float windSpeed = .5f, windContrast = 1, windDensity = 2, windDirection = .3f, fixHeight = .5f;
    [Bound] internal Vector2 windStrength = new(2, 0);

    protected override string ShaderName => "wind";

    [CalledPerFrame]
    protected override void OnLateUpdate() => WriteAll();

    protected override void WriteAll() => material?
        .Set("_RotateUV", rotateUV).Set("_Twirl_Strength", twirlStrength)
        .Set("_Wind_Speed", windSpeed).Set("_Wind_Strength", windStrength).Set("_Wind_Contrast", windContrast)
        .Set("_Wind_Density", windDensity).Set("_Wind_Direction", windDirection).Set("_Fix_Height", fixHeight);
}
