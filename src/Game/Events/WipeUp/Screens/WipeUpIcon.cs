/*
 * Shows how many ropes are left as a small picture, with a cross when the loss preview is for the
 * last one. Both setters end in Show, which keeps the count and the mark in fields and has Apply
 * draw them. Apply plays a swinging clip where the animator can run and otherwise switches the
 * rope objects by hand. Build makes the objects, and one animator state for each count from one
 * up.
 */
namespace Orbolo;

/// <summary>Three ropes. Behind each stands what is left of it once it is lost.</summary>
public class WipeUpIcon : Component
{
    const float SwingSeconds = .6f;

    /// <summary>The animator's state for each number of ropes.</summary>
    static readonly string[] LifeStates = ["Life1", "Life2", "Life3"];

    [Bound] internal Animator ropeAnimator = null!;
    [Bound] internal GameObject[] ropes = null!;
    [Bound] internal GameObject failMark = null!;

    int ropeCount = WipeUpConfig.MaxLifeRope;
    bool showFailMark;

    public void SetRopeCount(int lifeRope) => Show(lifeRope, hasFailed: false);

    /// <summary>After the last rope come three new ones, and the drop.</summary>
    public void ShowLossPreview(int currentRope)
    {
        // With 3 ropes the preview shows 2 and no cross; with 1 it shows a full set and the cross.
        var isLast = currentRope < 2;
        Show(isLast ? WipeUpConfig.MaxLifeRope : currentRope - 1, isLast);
    }

    internal static WipeUpIcon Build(Component parent)
    {
        var picture = parent.Picture("wipeup_icon");
        var animator = picture.Add<Animator>();
        var icon = picture.Add<WipeUpIcon>();
        icon.ropeAnimator = animator;
        icon.ropes = [.. Enumerable.Range(0, WipeUpConfig.MaxLifeRope).Select(i => BuildRope(icon, i))];
        icon.failMark = icon.Icon("icon_cross", 34).At(20, -20).Off().gameObject;
        for (var count = 1; count <= LifeStates.Length; count++)
            animator.State(LifeStates[count - 1], LifeClip(count));
        return icon;
    }

    /// <summary>
    /// A count set while the icon was off reached only the rope objects, so it is applied again
    /// from the fields.
    /// </summary>
    protected override void OnEnable() => Apply();

    static GameObject BuildRope(WipeUpIcon icon, int index)
    {
        var place = icon.Rect($"Rope {index}", 0, 0).At((index - 1) * 14, 23);
        place.Picture("wipeup_icon_torn").Pivot(.5f, 1).At(0, 0);
        // The clips find a rope by this name, so both sides take it from RopeName.
        return place.Picture("wipeup_icon_rope").Named(RopeName(index)).Pivot(.5f, 1).At(0, 0).gameObject;
    }

    static string RopeName(int index) => $"Whole rope {index}";

    /// <summary>The ropes that hold swing out.</summary>
    static Clip LifeClip(int count)
    {
        var clip = new Clip(SwingSeconds);
        for (var i = 0; i < WipeUpConfig.MaxLifeRope; i++)
        {
            // Ropes go from index 0 up: with 2 of 3 left, rope 0 is off and ropes 1 and 2 swing.
            var holds = i >= WipeUpConfig.MaxLifeRope - count;
            clip.Part(RopeName(i)).Active((0, holds));
            if (holds)
                clip.Angle((0, 0), (.12f, 7), (.3f, -5), (.45f, 2), (SwingSeconds, 0));
        }
        return clip;
    }

    void Show(int count, bool hasFailed)
    {
        ropeCount = Math.Clamp(count, 0, WipeUpConfig.MaxLifeRope);
        showFailMark = hasFailed;
        Apply();
    }

    void Apply()
    {
        failMark.SetActive(showFailMark);
        if (CanPlayAnimator())
            ropeAnimator.Play(LifeStates[ropeCount - 1]);
        else
            SetRopeObjects(ropeCount);
    }

    /// <summary>
    /// No ropes means no state, and index -1 into LifeStates would throw.
    /// </summary>
    bool CanPlayAnimator() => ropeCount >= 1 && ropeAnimator.IsActiveAndEnabled;

    void SetRopeObjects(int lifeRope)
    {
        for (var i = 0; i < ropes.Length; i++)
            ropes[i].SetActive(i >= ropes.Length - lifeRope);
    }
}
