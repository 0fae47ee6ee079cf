/*
 * Builds the popup registered as FreeBoosterAnimationPopup and hands its parts to
 * FreeBoosterAnimationPopupHandler through its fields. The booster pictures start hidden and the
 * arrival effect starts inactive, so the holder of the handler has to show the right ones. One
 * clip provides the pop-up movement for all states of the animator.
 */
namespace Orbolo;

/// <summary>A booster as a present: it pops up large over the board, in a turning shine.</summary>
static class FreeBoosterShow
{
    /// <summary>
    /// Grows from nothing to 2.9 in 0.3 s, dips to 2.4 and settles at 2.5. The clip finds its
    /// target by name, so the group below the animator must stay "Picture".
    /// </summary>
    static readonly Clip appear = new Clip(0.7f)
        .Part("Picture").Scale((0, 0), (0.3f, 2.9f, Ease.OutQuad), (0.45f, 2.4f), (0.55f, 2.5f))
        .Angle((0, -25), (0.3f, 8, Ease.OutQuad), (0.45f, 0));

    [Template("FreeBoosterAnimationPopup")]
    static GameObject Build() => PopupFrame.BuildBare<FreeBoosterAnimationPopupHandler>(static (popup, _) =>
    {
        popup.Add<SortingGroup>();
        // The pictures are two cells across, and shown more than twice as large.
        var show = popup.transform.Group("Show", y: 1);
        // Halves all below it, so the clip's final 2.5 comes to 1.25 within the popup.
        show.LocalScale = new(0.5f);
        popup.bg = show.Light("fx_soft", Tint.Hex(0x2A1458) with { A = 0.6f }, 22, "Shade").gameObject;
        popup.effect = show.Group("Shine").gameObject;
        popup.effect.transform.Light("fx_rays", Tint.Hex(0xFFE27A) with { A = 1 }, 5, "Rays");
        // A full turn ends at the angle it began with, so the loop doesn't jump.
        popup.effect.Add<Animator>().State("idle", Clip.Loop(6).Part("Rays").Angle((0, 0), (6, 360)));
        popup.effect.transform.Effect("Glints").Stream(24).From(Emitter.Circle(4)).Speed(0.4f, 1.8f).Life(0.3f, 0.6f).Size(0.6f, 1.4f)
            .Shrink().Look(Sprites.Get("fx_sparkle")).Colors(Tint.White, Tint.Hex(0xFFD75A));

        var appearance = show.Group("Appearance");
        var picture = appearance.Group("Picture");
        popup.bomb = picture.Picture("booster_bomb_ingame").Hidden();
        popup.rocket = picture.Picture("icon_beam_ingame").Hidden();
        popup.rainbow = picture.Picture("icon_rainbow_ingame").Hidden();
        popup.lightning = picture.Picture("icon_lightning_bbl").Hidden();
        // The five states play the same clip; which booster is seen depends only on the picture
        // that is unhidden.
        popup.animator = appearance.Add<Animator>().State("idle", appear).State("fire", appear)
            .State("beam", appear).State("rainbow", appear).State("lightning", appear);

        popup.item = show.Picture("booster_bomb_ingame", name: "Item").Hidden();
        // Destination and Arrival hang on the popup itself, so Show's scale and offset don't reach
        // them.
        popup.dest = popup.transform.Group("Destination").gameObject;
        popup.GetEffectObject = popup.transform.Group("Arrival").gameObject;
        popup.GetEffectObject.transform.Wave(Tint.Hex(0xFFE27A), 2.6f, 0.4f);
        popup.GetEffectObject.transform.Flare(Tint.White, 2.4f, 0.3f);
        popup.GetEffectObject.transform.Glints(14, (Tint.White, Tint.Hex(0xFFD75A)), 1.6f);
        popup.GetEffectObject.SetActive(false);
    }, fades: false);
}
