/*
 * Switches the whole aim display on and off: guide dots, cell markers, the aiming effect, and the
 * views that hide meanwhile. DirectionActive sets the dots up to directionCount, which must be
 * worked out before it is called with true. HideAim ends the display and resets what the next aim
 * is compared with.
 */
namespace Orbolo;

// Showing and hiding the guide.
partial class PuzzleCtrl
{
    /// <summary>
    /// The first dot stands for the whole guide. With a directionCount of 0 it stays off even while
    /// aiming, and then letting go shoots nothing.
    /// </summary>
    public bool IsAiming => directions is { Count: > 0 } && directions[0].Live() is { Enabled: true };

    public ZelqResult DirectionActive(bool isActive, BubbleHandler? shooter = null)
    {
        foreach (var view in hideAnimator)
        {
            if (isActive)
                view.HideUI();
            else
                view.ShowUI();
        }

        // When hiding, or if no sprite was found, this is null and the dots keep the one they
        // have.
        var sprite = isActive && shooter != null ? SpriteCacheWrapper.Get(GuideSpriteName(shooter.bubbleInfo)).Data : null;
        for (var i = 0; i < directions.Count; i++)
        {
            var dot = directions[i];
            var isUsed = i < directionCount;
            if (isUsed && sprite is not null && !ReferenceEquals(dot.Sprite, sprite))
                dot.Sprite = sprite;
            dot.Enabled = isUsed && isActive;
        }
        return UpdateAimingEffect(isActive, shooter);
    }

    string GuideSpriteName(Data.Rizuzi info) => info.Kind switch
    {
        BubbleType.Normal or BubbleType.ColorSparkBall1 or BubbleType.ColorSparkBall2 or BubbleType.ColorSparkBall3 =>
            normalSpriteNames[info.c],
        BubbleType.Lightning => "obj_guideline_lightning",
        BubbleType.Fire => "obj_guideline_bomb",
        BubbleType.Rainbow => "obj_guideline_rainbow",
        BubbleType.Beam => isSuperBeam ? "obj_guideline_superbeam" : "obj_guideline_beam",
        BubbleType.MiniLightning => "obj_guideline_lightning_mini",
        _ => "obj_guideline",
    };

    public ZelqResult GuideAreaActive(bool isActive)
    {
        foreach (var area in guideAreas)
            area.gameObject.SetActive(isActive);
        return ZelqResult.Success;
    }

    internal void HideAim()
    {
        DirectionActive(false);
        GuideAreaActive(false);
        // What is aimed next may be another bubble, and a press at the same place shoots again.
        prevShooterDirection = default;
        // Once emptied, it differs from any area with cells in it, so ShowGuideArea builds the
        // markers anew even for the same landing cell.
        cachedGuidePoints.Clear();
    }
}
