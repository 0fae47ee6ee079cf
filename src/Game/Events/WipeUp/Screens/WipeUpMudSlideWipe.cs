namespace Orbolo;

/// <summary>The mud on a window. A squeegee takes it off in four strips, from left to right.</summary>
public class WipeUpMudSlideWipe : Component
{
    const int StripCount = 4;
    const string ShaderName = "FX_UI_MudSlideWipe", WipeId = "_Wipe";
    const float Fade = .28f, BladeNudge = .08f, StripLeft = .125f;
    const float DownPower = 1.45f, VMin = .03f, VMax = .98f, Travel = .2f, WipeSpeed = 1.5f, FadeInPortion = .02f, FadeOutPortion = .18f;

    [Bound] internal Image mud = null!, squeegee = null!;

    Material? mat;
    float wipe;
    bool loggedMissingShader;

    /// <summary>From 0 to 1. The window is clean at two thirds.</summary>
    public float Wipe
    {
        get => wipe;
        set
        {
            wipe = Math.Clamp(value, 0, 1);
            Apply();
        }
    }

    /// <summary>Both from 0 to 1, from the lower left corner.</summary>
    public static Vector2 GetSqueegeeUv(float progress)
    {
        var place = Math.Clamp(progress, 0, 1) * StripCount;
        var strip = Math.Min((int)place, StripCount - 1);
        var part = place - strip;
        var across = strip < StripCount - 1 ? WipeUpViewCalculator.GetRatio(1 - Travel, 1, part) : 0;
        across *= across * (3 - 2 * across);
        var height = across > 0 ? float.Lerp(VMin, VMax, across) : Math.Clamp(EdgeAt(part), VMin, VMax);
        return new(float.Lerp(StripU(strip), StripU(strip + 1), across), height);
    }

    /// <summary>The middle of a strip.</summary>
    public static float StripU(int col) => (float)col / StripCount + StripLeft;

    /// <summary>How much of the window is wiped.</summary>
    public float PlayWipe() => Math.Min(wipe * WipeSpeed, 1);

    /// <summary>The squeegee's opacity.</summary>
    public float PlayFade() => Math.Clamp(Math.Min(PlayWipe() / FadeInPortion, (1 - PlayWipe()) / FadeOutPortion), 0, 1);

    internal static WipeUpMudSlideWipe Build(Component window, int look)
    {
        var picture = window.Picture($"wipeup_mud_{look}").Named("Mud");
        var effect = picture.Add<WipeUpMudSlideWipe>();
        effect.mud = picture;
        effect.squeegee = picture.Picture("wipeup_squeegee");
        effect.squeegee.Alpha = 0;
        return effect;
    }

    /// <summary>A stroke begins above the window, runs fast and slows down.</summary>
    static float EdgeAt(float stroke) => 1 + Fade - BladeNudge - (1 + 2 * Fade) * (1 - MathF.Pow(1 - stroke, DownPower));

    /// <summary>Untouched windows keep the common material, and so are drawn together.</summary>
    void Apply()
    {
        var progress = PlayWipe();
        if (mat is null && progress > 0 && !TryMakeMaterial())
            return;
        mat?.Set(WipeId, progress);
        squeegee.Rect.AnchoredPosition = (GetSqueegeeUv(progress) - new Vector2(.5f)) * mud.Rect.Size;
        squeegee.Alpha = PlayFade();
    }

    bool TryMakeMaterial()
    {
        if (Shader.Find(ShaderName) is { } shader)
        {
            mud.Material = mat = new(ShaderName, shader);
            return true;
        }
        if (!loggedMissingShader)
            DebugWrapper.LogWarning($"[{gameObject.Name}] MudSlideWipe shader not found. Effect will be skipped.");
        loggedMissingShader = true;
        return false;
    }
}
