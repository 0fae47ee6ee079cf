namespace Orbolo;

/// <summary>Tells tall screens, by which pages lay themselves out.</summary>
public class AspectRatioChecker
{
    // Width over height.
    public const float LongScreenReferenceAspect = 9 / 16f;
    public const float ExtraLongScreenReferenceAspect = 12 / 23f;
    public const float PlayGameViewReferenceAspect = 32 / 53f;

    public static bool IsLongScreen() => CameraController.MainCamera!.Aspect < LongScreenReferenceAspect;

    public static bool IsExtraLongScreen() => CameraController.MainCamera!.Aspect < ExtraLongScreenReferenceAspect;
}
