/*
 * Remembers a label's normal colour and material, then swaps them with a golden look on demand.
 * Initialize must come first, and SetDisplay fails without it. The effects live on this
 * component's object, which is active only while the name is golden as far as SetDisplay decides.
 * Uninitialize lets go of the label but leaves its current look alone.
 */
namespace Orbolo;

/// <summary>
/// Switches the name of a player between its usual look and a golden one. Its own object carries the effects around the name.
/// </summary>
public class GoldenTextStyler : Component
{
    const string DefaultGoldenMaterialName = "MikadoBold_Normal_Yellow_Outline_Shadow_Thin";

    Label? targetText;
    TextAnimation? textAnimation;
    Animator? animator;
    Tint normalColor = Tint.White;
    Material? normalFontMaterial;
    string goldenMaterialName = DefaultGoldenMaterialName;
    bool isInitialized;

    /// <summary>Binds it to a text; a second text needs <see cref="Uninitialize"/> first.</summary>
    public ZelqResult Initialize(Label targetText, string? customMaterialName = null)
    {
        // A repeated call succeeds without doing anything, even when it brings another text or
        // material name.
        if (isInitialized)
            return ZelqResult.Success;
        goldenMaterialName = string.IsNullOrEmpty(customMaterialName) ? DefaultGoldenMaterialName : customMaterialName;
        this.targetText = targetText;
        textAnimation = Get<TextAnimation>();
        animator = Get<Animator>();
        textAnimation.Live()?.Target = targetText;
        // The normal look is whatever the text has now; a colour given to it later is lost at the
        // next SetDisplay.
        normalColor = targetText.Color;
        normalFontMaterial = targetText.Material;
        isInitialized = true;
        gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    public ZelqResult Uninitialize()
    {
        if (!isInitialized)
            return ZelqResult.Success;
        targetText = null;
        // The setter rebuilds the old text before letting it go, and Refresh then has nothing to
        // rebuild.
        textAnimation.Live()?.Target = null;
        isInitialized = false;
        return ZelqResult.Success;
    }

    /// <summary>After the text has changed.</summary>
    public ZelqResult Refresh()
    {
        textAnimation.Live()?.MarkDirty();
        return ZelqResult.Success;
    }

    public ZelqResult SetDisplay(bool isGoldenName)
    {
        if (DebugWrapper.CheckAssert(isInitialized, static () => "GoldenTextStyler.SetDisplay::not initialized"))
            return ZelqResult.Failure;
        targetText!.Color = isGoldenName ? Tint.White : normalColor;
        targetText.Material = isGoldenName ? MaterialCacheHelper.Get(goldenMaterialName) : normalFontMaterial;
        animator.Live()?.Enabled = isGoldenName;
        // Switching the animation off makes its OnDisable rebuild the text, so the normal colour
        // and material are put back first.
        textAnimation.Live()?.Enabled = isGoldenName;
        gameObject.SetActive(isGoldenName);
        return ZelqResult.Success;
    }

    [Template(nameof(GoldenTextStyler))]
    static GameObject Build()
    {
        var root = GameObject.Rect(nameof(GoldenTextStyler));
        root.Add<TextAnimation>();
        root.Add<GoldenTextStyler>();
        return root;
    }
}
