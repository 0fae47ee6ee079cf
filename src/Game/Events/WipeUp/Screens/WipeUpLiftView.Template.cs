/*
 * Builds the lift in code: pulley, hoist rope, hook with three ropes, and cradle, then the
 * animator states that the rope methods play. Parts are tied by name: each rope bears the name of
 * its break state, and the clips look up these names and "Cradle". The sizes measured here become
 * the offsets from which the hoist's length is later worked out.
 */
namespace Orbolo;

public partial class WipeUpLiftView
{
    const float RopeClipSeconds = .36f, TornLength = .3f;

    /// <summary>Lets the cradle stand on the pavement.</summary>
    const float CradleOnGround = -30;

    /// <summary>Holds the window cleaner, who is the page's to animate.</summary>
    internal RectTransform Cleaner => (RectTransform)lift.GetChild(0);

    /// <param name="height">Of the building, over whose roof the hoist's rope runs.</param>
    internal static WipeUpLiftView Build(RectTransform building, float x, float height)
    {
        const float railHeight = 46, eyeHeight = 36;
        var view = building.Rect("Lift", 0, 0).At(x, 0, ChildAlign.LowerCentre).Add<WipeUpLiftView>();
        view.pulley = view.Rect("Pulley", 0, 0).At(0, height);
        view.hoistRope = view.pulley.Picture("wipeup_hoist").Rect.Sized(12, height).Pivot(.5f, 1).At(0, 0);
        view.ropeAnchor = view.Rect("Hook", 0, 0);
        var ropeLength = 0f;
        // Pairs left, right and middle with the order of RopeBreakStates, which is also the order
        // of snapping.
        foreach (var (state, across) in RopeBreakStates.Zip((float[])[-144, 144, 0]))
        {
            var rope = view.ropeAnchor.Picture("wipeup_rope").Named(state).At(across, -122);
            rope.Mode = ImageMode.Filled;
            rope.FillMode = FillMode.Vertical;
            rope.FillFrom = FillFrom.Top;
            ropeLength = rope.Rect.Size.Y;
        }
        view.ropeAnchor.Picture("wipeup_bar").At(0, 14);
        // With ropes 100 high this is 46 + 100 + 36 = 182; less the 36 of anchorDrop, the hook
        // hangs 146 above the cradle.
        view.ropeEndOffset = railHeight + ropeLength + eyeHeight;
        view.anchorDrop = eyeHeight;
        view.groundDrop = CradleOnGround;

        view.lift = view.Rect("Cradle", 0, 0);
        // Must stay the first child, because the Cleaner property takes child 0.
        view.lift.Rect("Cleaner", 0, 0).At(-18, 4);
        view.lift.Picture("wipeup_cradle").At(0, railHeight);

        view.ropeAnimator = view.Add<Animator>()
            .State(RopeIdleState, RopeClip(static _ => (1, 1), jolt: 0))
            .State(RopeSpawnState, RopeClip(static _ => (TornLength, 1), jolt: 0));
        foreach (var (snapping, state) in RopeBreakStates.Index())
        {
            // For snapping 1, rope 0 stays at .3, rope 1 goes from 1 to .3 and rope 2 stays whole.
            var clip = RopeClip(i => (i < snapping ? TornLength : 1, i <= snapping ? TornLength : 1), jolt: snapping == 1 ? -5 : 5);
            view.ropeAnimator.State(state, clip);
        }
        return view;
    }

    /// <param name="lengthOf">For each rope, the part of it that shows.</param>
    /// <param name="jolt">The cradle tips by so many degrees.</param>
    static Clip RopeClip(Func<int, (float From, float To)> lengthOf, float jolt)
    {
        // A jolt of 5 tips the cradle to 5, back to -2.5 and then to rest at 0.
        var clip = new Clip(RopeClipSeconds).Part("Cradle").Angle((0, 0), (.08f, jolt), (.2f, -jolt / 2), (RopeClipSeconds, 0));
        foreach (var (i, rope) in RopeBreakStates.Index())
        {
            var (from, to) = lengthOf(i);
            clip.Part(rope).Fill((0, from), (RopeClipSeconds, to, Ease.OutCubic));
        }
        return clip;
    }
}
