/*
 * Holds the season's picture for the lobby banner, over a soft halo, with a sparkle and a small
 * swing. The banner creates it from the template and calls Redraw when the season brings just a
 * picture.
 */
namespace Orbolo;

/// <summary>The season's picture on the banner of the dash.</summary>
public class SeasonalDashBannerIcon : Component
{
    [Bound] internal Image icon = null!, BG = null!;
    [Bound] internal GameObject badge = null!;
    [Bound] internal Animator anim = null!;

    public ZelqResult Redraw(string iconName, float x, float y, float scale)
    {
        icon.TryShow(iconName);
        // Place and scale are set outright, not added to, so a repeated call gives the same
        // result.
        icon.Scaled(scale).transform.LocalPosition = new(x, y, 0);
        return ZelqResult.Success;
    }

    public ZelqResult HideBg()
    {
        BG.gameObject.SetActive(false);
        badge.SetActive(false);
        return ZelqResult.Success;
    }

    public ZelqResult ToggleAnimator(bool isFlag)
    {
        anim.Enabled = isFlag;
        return ZelqResult.Success;
    }

    /// <summary>
    /// Lets go of the season's sprite, if the image still lives at that point.
    /// </summary>
    protected override void OnDestroy() => icon.Live()?.Sprite = null;

    [Template(nameof(SeasonalDashBannerIcon))]
    static GameObject Build()
    {
        var root = GameObject.Rect(nameof(SeasonalDashBannerIcon)).rect.Sized(70, 70).Add<SeasonalDashBannerIcon>();
        root.BG = root.Halo(84, Pal.White with { A = .5f });
        // The name must match the part that the clip below turns.
        root.icon = root.Picture("icon_gift").Named("Globe");
        root.badge = root.Icon("fx_sparkle", 22).At(20, 22).gameObject;
        // Rests for 5 seconds, then swings to 7, -7 and 3 degrees. It ends at 0 as it began, so
        // the loop has no jump.
        root.anim = root.Add<Animator>()
            .State("idle", Clip.Loop(6).Part("Globe").Angle((0, 0), (5, 0), (5.2f, 7), (5.5f, -7), (5.8f, 3), (6, 0)));
        return root.gameObject;
    }
}
