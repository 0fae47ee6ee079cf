/*
 * Prepares the materials with which the beam and slots are uncovered along a line, and switches
 * the layers between colour and grey. The loaded sources are static and shared by all views, while
 * the copies belong to one view, so values set on a copy don't reach other users of the source.
 * PrepareMaterials needs the hull and beam layers to be wrapped first. If a source can't be
 * loaded, an error is logged and the layers stay with the materials they have.
 */
namespace Orbolo;

// Lines that uncover the beam and the slots, and the machine without its colours.
partial class BubbleRecyclerView
{
    const string RevealName = "BubbleRecyclerBeamReveal", GrayName = "GrayscaleSprite";
    const string RevealY = "_RevealY", RevealSoftness = "_RevealSoftness", RevealDir = "_RevealDir";
    const int OccluderStencilMask = 192, BeamStencilLevel = 0, HullStencilLevel = 64, GreaterOrEqual = 7;

    /// <summary>So far down that everything is uncovered.</summary>
    const float RevealOffY = -100000;

    static Material? revealSource, graySource;
    /// <summary>
    /// Remembers a failed load, so that the search and its error message happen once.
    /// </summary>
    static bool isRevealMissing;

    Material? defaultMaterial, beamRevealMaterial, slotFillMaterial;
    bool isGray;

    [Startup(StartupPhase.SubsystemRegistration)]
    internal static void RegisterMaterials() =>
        Materials.Define(RevealName, static () => new Material(RevealName, Shader.Get("reveal")).Set(RevealDir, 1)
            .Set(RevealY, RevealOffY));

    static Material? LoadReveal()
    {
        if (revealSource is not null || isRevealMissing)
            return revealSource;
        revealSource = Assets.Load<Material>(RevealName);
        isRevealMissing = revealSource is null;
        if (isRevealMissing)
            DebugWrapper.LogError($"BubbleRecyclerView :: the material \"{RevealName}\" is missing.");
        return revealSource;
    }

    static Material? LoadGray()
    {
        graySource ??= Assets.Load<Material>(GrayName);
        if (graySource is null)
            DebugWrapper.LogError($"BubbleRecyclerView :: the material \"{GrayName}\" is missing.");
        return graySource;
    }

    void PrepareMaterials()
    {
        // This must be read before Occlude gives the hull another material, as RestMaterial falls
        // back on it.
        defaultMaterial = hullRenderer.Material;
        Occlude(beam, BeamStencilLevel);
        Occlude(hull, HullStencilLevel);
    }

    static void Occlude(Layer layer, int level)
    {
        if (CopyReveal(1) is not { } normal)
            return;
        layer.Normal = layer.Renderer.Material = SetStencil(normal, level);
        if (LoadGray() is { } gray)
            layer.Gray = SetStencil(gray.Copy(), level);
    }

    static Material? CopyReveal(int direction) => LoadReveal()?.Copy().Set(RevealDir, direction).Set(RevealY, RevealOffY);

    /// <summary>
    /// The mask 192 keeps the two highest stencil bits. The level must be at least what these bits
    /// hold: the beam with 0 is drawn just where both are clear, the hull with 64 also where they
    /// hold 64, but not at 128 or 192.
    /// </summary>
    static Material SetStencil(Material material, int level) =>
        material.Set("_Stencil", level).Set("_StencilComp", GreaterOrEqual).Set("_StencilReadMask", OccluderStencilMask);

    Material? BeamReveal => beamRevealMaterial ??= CopyReveal(1) is { } reveal ? SetStencil(reveal, BeamStencilLevel) : null;
    Material? SlotFill => slotFillMaterial ??= CopyReveal(-1);

    /// <summary>
    /// A layer's own copy goes first, since it carries the stencil values; layers without one share
    /// the plain grey or default material.
    /// </summary>
    Material? RestMaterial(Layer layer) => isGray && LoadGray() is { } gray ? layer.Gray ?? gray : layer.Normal ?? defaultMaterial;

    void SetGray(bool isOn)
    {
        // If grey can't be loaded, isGray stays false, so the flag keeps matching what is on the
        // layers.
        if (isGray == isOn || isOn && LoadGray() is null)
            return;
        isGray = isOn;
        // This replaces whatever material a layer has at the moment, including one used for a
        // reveal.
        foreach (var layer in layers)
            layer.Renderer.Material = RestMaterial(layer);
    }
}
