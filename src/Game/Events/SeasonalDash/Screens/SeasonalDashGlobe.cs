/*
 * Builds the globe with nine neutral pieces and nine stars, and gives them the season's pictures
 * when it is created. Each place becomes one stage of the base controller, holding a piece and its
 * star, which appear together.
 */
namespace Orbolo;

/// <summary>The glass globe, dressed for the running season. Each step brings a piece into it and a star onto its foot.</summary>
public class SeasonalDashGlobe : EventProgressController
{
    /// <summary>Over the pale shapes in the globe's picture.</summary>
    static readonly (float X, float Y, float Size)[] Places =
    [
        (0, 24, 226), (-152, -12, 122), (152, -20, 126), (-48, -132, 88), (46, -132, 88), (-132, -112, 80), (130, -118, 74),
        (-126, 112, 72), (124, 116, 80),
    ];

    [Bound] internal Image glass = null!;

    protected override void OnCreate()
    {
        // Without a season the globe keeps the neutral pictures of its template.
        if (SeasonHelper.CurrentSeasonalDashData?.SeasonalLevelDecoSprite is not { } prefix)
            return;
        glass.Sprite = SeasonalDashKit.Find(prefix + "globe");
        // Relies on the piece being the first object of its stage. Pictures count from 1, so stage
        // 0 takes piece1.
        foreach (var (i, stage) in stages.Index())
            stage.newObjs[0].Get<Image>()!.Sprite = SeasonalDashKit.Find($"{prefix}piece{i + 1}");
    }

    [Template(nameof(SeasonalDashGlobe))]
    static GameObject Build()
    {
        var globe = GameObject.Rect(nameof(SeasonalDashGlobe)).rect.Sized(620, 620).Add<SeasonalDashGlobe>();
        globe.glass = globe.Icon("icon_crystal_ball", 620);
        foreach (var (i, (x, y, size)) in Places.Index())
        {
            var piece = globe.Icon("icon_gift", size).At(x, y).Named($"Piece {i + 1}").gameObject;
            // Stars stand 37 apart around the fifth: index 0 is at -148, 4 at 0 and 8 at 148.
            var star = globe.Icon("star", 34).At((i - 4) * 37, -242).gameObject;
            globe.stages.Add(new() { animateAsGroup = true, newObjs = [piece, star] });
            globe.allCropObjects.AddRange([piece, star]);
        }
        globe.Twinkles(380, 340);
        return globe.gameObject;
    }
}
