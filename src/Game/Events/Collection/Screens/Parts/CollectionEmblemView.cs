/*
 * Draws one season emblem in its grade and keeps it moving while it is on show. SetGrade and SetId
 * both end in ApplyArtwork, which stores the grade, applies the sprite and switches the faces and
 * sparkles that depend on it. PlayIdle picks a glint, an animator or a float by what the object
 * holds, and StopIdle or ShowStill ends it. The idlePlaying flag joins the two halves: artwork
 * that changes during an idle takes over its sparkles and glint.
 */
namespace Orbolo;

/// <summary>One emblem. It idles by a glint if it has compact art, else by its animator, else by floating.</summary>
public class CollectionEmblemView : Component
{
    const string CompactName = "CollectionCompactEmblem";

    [Bound] internal Image image = null!;
    [Bound(Optional = true)] internal Image? normalImage, deluxeImage;
    [Bound(Optional = true)] internal GameObject? fxRoot, fxDeluxeRoot;
    [Bound(Optional = true)] internal Animator? animator;
    internal bool idleOnEnable;
    internal float floatHeight = 8, floatDuration = 1.2f, swayAngle, swayDuration = 1.8f;

    CollectionEmblemGrade grade;
    Tween idle, sway;
    /// <summary>
    /// Where the emblem rested before Float moved it; it has meaning only while the idle tween is
    /// active.
    /// </summary>
    Vector2 home;
    bool idlePlaying;

    public Image Image => image;
    public GameObject? FxRoot => fxRoot;
    public CollectionEmblemGrade Grade => grade;
    /// <summary>
    /// Both faces must be there; with one missing, the emblem falls back to its animator or to
    /// floating.
    /// </summary>
    public bool HasCompactArt => normalImage != null && deluxeImage != null;
    public bool HasIdleClip => animator != null && animator.HasStates;

    Image? CompactImage => grade == CollectionEmblemGrade.Diamond ? deluxeImage : normalImage;

    public static CollectionEmblemView CreateCompact(Transform parent) =>
        Templates.Get(CompactName)!.Create<CollectionEmblemView>(parent).Fill();

    protected override void OnEnable()
    {
        if (idleOnEnable)
            PlayIdle();
    }

    /// <summary>
    /// This also clears idlePlaying, so the next PlayIdle starts afresh instead of returning at its
    /// guard.
    /// </summary>
    protected override void OnDisable() => StopIdle();

    /// <summary>The emblem of the player's own season.</summary>
    public void SetGrade(CollectionEmblemGrade emblemGrade) =>
        ApplyArtwork(emblemGrade, CollectionEmblem.SpriteName(CollectionEmblemDetailPopup.CurrentSeasonId(), emblemGrade));

    /// <summary>
    /// Grade and sprite both come from the id, so this emblem need not belong to the current
    /// season.
    /// </summary>
    public void SetId(string? emblemId) => ApplyArtwork(CollectionEmblem.GradeOf(emblemId), CollectionEmblem.SpriteNameOf(emblemId));

    public void ApplyArtwork(CollectionEmblemGrade emblemGrade, string? spriteName)
    {
        var isAnother = emblemGrade != grade;
        grade = emblemGrade;
        CollectionBadgeArt.ApplySprite(image, spriteName);
        if (HasCompactArt)
        {
            normalImage!.Shown(grade == CollectionEmblemGrade.Gold);
            deluxeImage!.Shown(grade == CollectionEmblemGrade.Diamond);
            CompactImage!.Sprite = image.Sprite;
            CompactImage.Enabled = image.Enabled;
            // The main image still holds the sprite and the enabled state that the face copies;
            // clearing its colour keeps the picture from showing twice.
            image.Color = Tint.Clear;
        }
        // The grade may have changed, so the sparkles are chosen again; they stay off unless an
        // idle is playing.
        SetFxActive(idlePlaying);
        if (isAnother && idlePlaying)
            RestartCompactIdle();
    }

    public void PlayIdle()
    {
        if (idlePlaying)
            return;
        StopIdle();
        idlePlaying = true;
        SetFxActive(true);
        if (HasCompactArt)
            RestartCompactIdle();
        else if (HasIdleClip)
        {
            animator!.IsUnscaled = false;
            animator.Enabled = true;
        }
        else
            Float();
    }

    /// <summary>An animator goes on until <see cref="ShowStill"/>.</summary>
    public void StopIdle()
    {
        idlePlaying = false;
        SetFxActive(false);
        sway.Kill();
        // Float alone starts this tween. The other idles leave here, or a home that was never
        // recorded would move the emblem.
        if (!idle.IsActive)
            return;
        idle.Kill();
        gameObject.rect.AnchoredPosition = home;
        transform.LocalAngles = Vector3.Zero;
    }

    public void ShowStill()
    {
        StopIdle();
        transform.LocalScale = Vector3.One;
        transform.LocalAngles = Vector3.Zero;
        animator.Live()?.Enabled = false;
        // With compact art, even a still emblem keeps its glint, while the sparkles stay off.
        RestartCompactIdle();
    }

    void Float()
    {
        home = gameObject.rect.AnchoredPosition;
        // From a rest height of 0 it rises to 8 in 1.2 seconds and sinks back in another 1.2,
        // without end.
        idle = Tween.MoveAnchoredY(this, home.Y + floatHeight, floatDuration).Ease(Ease.InOutSine).Loops(-1, LoopMode.Yoyo);
        if (swayAngle <= 0)
            return;
        // Starting at the negative angle lets the yoyo swing evenly to both sides: 14 turns from
        // -14 to 14 and back.
        transform.LocalAngles = new(0, -swayAngle, 0);
        sway = Tween.Rotate(this, new Vector3(0, swayAngle, 0), swayDuration).Ease(Ease.InOutSine).Loops(-1, LoopMode.Yoyo);
    }

    void SetFxActive(bool on)
    {
        fxRoot.Live()?.SetActive(on && grade == CollectionEmblemGrade.Gold);
        fxDeluxeRoot.Live()?.SetActive(on && grade == CollectionEmblemGrade.Diamond);
    }

    void RestartCompactIdle()
    {
        if (HasCompactArt && CompactImage!.gameObject.ActiveInHierarchy)
            CompactImage.Get<ButtonAlphaStreamController_Atlas>().Live()?.RestartScroll();
    }

    /// <summary>One that floats.</summary>
    internal static CollectionEmblemView Build(Component parent, float size)
    {
        var view = parent.Rect("Emblem", size, size).Add<CollectionEmblemView>();
        view.image = view.Art("Picture");
        view.swayAngle = 14;
        view.AddSparkles(size);
        return view;
    }

    [Template(CompactName)]
    static GameObject BuildCompact()
    {
        var view = CollectionKit.Root<CollectionEmblemView>(100, 100);
        view.image = view.Art("Picture");
        // Both faces start hidden, until ApplyArtwork shows the one that fits the grade.
        view.normalImage = view.Art("Gold").Off();
        view.deluxeImage = view.Art("Diamond").Off();
        view.normalImage.Glint();
        view.deluxeImage.Glint();
        view.AddSparkles(100);
        return view.gameObject;
    }

    Image Art(string name)
    {
        var art = this.Blank(name, 0, 0).Fill();
        art.KeepsAspect = true;
        return art;
    }

    void AddSparkles(float size)
    {
        fxRoot = this.Twinkles(size, size, 2).Size(size * .12f, size * .24f).Colors(Tint.Hex(0xFFF3B8)).Off().gameObject;
        fxDeluxeRoot = this.Twinkles(size, size, 4).Size(size * .12f, size * .24f).Colors(Tint.Hex(0xC8F4FF)).Off().gameObject;
    }
}
