/*
 * Drives a badge card that starts face down and can be turned up, by an animator's clips or, when
 * there are no states, by switching the parts directly. SetData dresses both faces for one badge
 * and ends in ShowBack. ShowFront jumps to the end of the play clip and goes through Reveal, which
 * lights the effects and raises OnRevealed. The field face remembers the side last applied, so
 * SetFace can skip repeated work. Build makes the parts that the clips in AddStates find by name,
 * and OnLateUpdate keeps the ribbon in step with the name.
 */
using static Orbolo.CollectionBadgeArt;

namespace Orbolo;

/// <summary>A badge as a card with a back and a front. With an animator that shows its faces; without one they are switched.</summary>
public partial class CollectionRevealBadgeItemView : Component
{
    /// <summary>
    /// Unknown matches neither target in SetFace, so setting it makes the next call do its full
    /// work.
    /// </summary>
    public enum Face { Unknown = 0, Back = 1, Front = 2 }

    public const string IdleState = "idle", PlayState = "play", DismissState = "dismiss", ImpactState = "impact";
    public const float DismissBodyDuration = .3f, ImpactGrowDuration = .26f, ImpactSettleDuration = .12f;

    const int BaseLayer = 0;

    static readonly int PlayHash = Animator.Hash(PlayState), DismissHash = Animator.Hash(DismissState),
        ImpactHash = Animator.Hash(ImpactState);
    static readonly Padding RibbonNameMargin = new(Left: 10, Top: 3, Right: 10, Bottom: 4);

    [Bound] internal RectTransform body = null!, fxReveal = null!, fxNew = null!, fxVanish = null!;
    [Bound] internal GameObject front = null!, newTag = null!;
    [Bound] internal Image frame = null!, icon = null!, back = null!, frameBack = null!, back02 = null!, nameBackground = null!,
        star = null!;
    [Bound] internal Label nameText = null!, newTagText = null!;
    [Bound] internal GameObject[] stars = null!;
    [Bound] internal CanvasGroup newGlowGroup = null!, vanishGroup = null!;
    [Bound] internal Component goldGlint = null!;

    Image?[]? starImages;
    bool ribbonAllowed = true, nameHidden, isNew, appearing;
    Face face;
    int badgeIndex = -1;
    Tween running, newGlowFade;

    public event Action<CollectionRevealBadgeItemView>? OnRevealed;

    public int BadgeIndex => badgeIndex;
    public bool IsNew => isNew;
    /// <summary>
    /// The fade of the new glow does not count here.
    /// </summary>
    public bool IsAnimating => appearing || running.IsActive;
    public RectTransform FxReveal => fxReveal;
    public RectTransform FxNew => fxNew;
    public RectTransform FxVanish => fxVanish;
    public Animator? Anim => Get<Animator>();
    public bool HasClip => Anim.Live()?.HasStates == true;
    public RectTransform Disc => frameBack.Rect;
    public Vector2 BackSizeDelta => Disc.SizeDelta;
    public Vector2 BackOffset => Disc.AnchoredPosition;

    /// <summary>Switches what is below the root, and not the root itself.</summary>
    public static void SetFxActive(Transform root, bool active)
    {
        foreach (var effect in root.Children)
            effect.Shown(active);
    }

    /// <summary>Shows a badge, face down, whatever the card has been through.</summary>
    public void SetData(int index, bool isNewBadge)
    {
        gameObject.SetActive(true);
        badgeIndex = index;
        isNew = isNewBadge;
        vanishGroup.Alpha = 1;
        var grade = CollectionManager.Table.GradeOf(index);
        ApplySprite(icon, SpriteName(index));
        ApplySprite(frame, FrameSpriteName(grade));
        ApplySprite(back, BackSpriteName(grade));
        ApplySprite(frameBack, FrameSpriteName(grade));
        ApplySprite(back02, BackSprite02Name(grade));
        goldGlint.Enabled = grade.IsGold();
        star.Scaled(1).Enabled = false;
        ShowStars(StarCount(grade));

        nameText.Write(DisplayNameKey(index));
        ApplyNameRibbon(nameBackground, nameText, index);
        // These two undo HideName, so a card used again gets its name and ribbon back.
        ribbonAllowed = true;
        nameHidden = false;
        nameText.At(0, CollectionKit.NameY + 1).Scaled(1).Alpha = 1;
        front.transform.Scaled(1);
        ShowBack();
    }

    public void ShowBack()
    {
        Kill();
        appearing = false;
        // Forgets the face, since SetFace would return early on a card already face down and leave
        // its parts and animator as they are.
        face = Face.Unknown;
        SetFace(showFront: false);
        SetFxActive(fxReveal, false);
        SetFxActive(fxVanish, false);
        fxVanish.Off();
        Straighten();
    }

    public void ShowFront()
    {
        Kill();
        // SetFace returns early when the card already counts as face up, so a clip still under way
        // is put to its end here.
        if (HasClip)
            Pose(PlayState, 1);
        SetFace(showFront: true);
        Straighten();
        Reveal();
    }

    /// <summary>Face up, and at rest.</summary>
    public void HoldFront()
    {
        ShowFront();
        // ShowFront leaves the animator enabled, so it is stopped only after the end of the clip
        // has been applied.
        Anim.Live()?.Enabled = false;
    }

    public void HideName()
    {
        ribbonAllowed = false;
        // The play clip turns the name on again, so this flag lets OnLateUpdate turn it off in
        // each frame.
        nameHidden = true;
        nameText.Off();
        nameBackground.Off();
    }

    public void SetFace(bool showFront)
    {
        var target = showFront ? Face.Front : Face.Back;
        if (face == target)
            return;
        face = target;
        // The end of the play clip has Back off and Front, Name and Reveal on, so the switching
        // below is left out.
        if (HasClip && showFront)
        {
            Pose(PlayState, 1);
            return;
        }
        if (HasClip)
        {
            // The animator is stopped once it has been sent to idle, so that it does not overwrite
            // the parts switched by hand below.
            Anim!.Play(IdleState);
            Anim.Enabled = false;
        }
        foreach (var part in (Component[])[front.transform, fxReveal, nameText, star])
            part.Shown(showFront);
        frameBack.Shown(!showFront);
        back.Shown(!showFront);
        back02.Off();
        if (!showFront)
            SetNewPresentation(false);
    }

    /// <summary>Holds the animator at a part of a state. The card itself stays as it stands.</summary>
    public void Pose(string state, float normalized)
    {
        var animator = Anim!;
        animator.Enabled = true;
        // A state is not wound back: at .7 of the clip a call for .5 returns here, while a call
        // for 1 jumps to the end. During a transition the jump is made in any case.
        if (animator.Current(BaseLayer) is var now && now.Name == state && !animator.IsInTransition(BaseLayer)
            && normalized <= now.NormalizedTime)
            return;
        // A clip can scale the root itself, as the impact clip does, so the root's scale and
        // angles are kept and put back after Evaluate has applied the pose.
        var scale = transform.LocalScale;
        var angles = transform.LocalAngles;
        animator.Play(state, normalized, BaseLayer);
        animator.Evaluate(0);
        transform.LocalScale = scale;
        transform.LocalAngles = angles;
    }

    public void Reveal()
    {
        // Only the children are switched here; their parent is turned on by the play clip or by
        // SetFace.
        SetFxActive(fxReveal, true);
        SetNewPresentation(isNew);
        OnRevealed?.Invoke(this);
    }

    public void SetNewPresentation(bool active)
    {
        // A fade still under way would go on lowering the alpha that is set to 1 below.
        newGlowFade.Kill();
        newTag.SetActive(active);
        newTagText.Write("New!");
        newGlowGroup.Alpha = 1;
        SetFxActive(fxNew.Shown(active), active);
    }

    public void FadeNewGlow()
    {
        newTag.SetActive(false);
        if (fxNew.gameObject.ActiveSelf)
            newGlowFade = Tween.Alpha(newGlowGroup, 0, .3f).OnComplete(() => fxNew.Off());
    }

    public void Kill() => running.Kill();

    /// <summary>Lays the card into a pack, with the middle of its disc at this place.</summary>
    public void PlaceInside(Vector2 discCenter, float angle, Vector2 discSize)
    {
        Kill();
        SetFace(showFront: false);
        var scale = ScaleForDisc(discSize);
        // The disc may lie off the card's middle, so its scaled offset is taken off. With a centre
        // of (100, 50), a scale of .5 and an offset of (0, 10), the card goes to (100, 45).
        var place = discCenter - scale * BackOffset;
        transform.Scaled(scale).At(place.X, place.Y).LocalAngle = angle;
    }

    /// <summary>
    /// Only heights are compared: a back 200 high for a disc of 100 gives .5. A back without height
    /// gives 1, which avoids a division by zero.
    /// </summary>
    public float ScaleForDisc(Vector2 discSize) => BackSizeDelta.Y > 0 ? discSize.Y / BackSizeDelta.Y : 1;

    /// <summary>A copy of the back alone.</summary>
    public Image CreateBackPreview(Transform parent, CollectionBadgeGrade grade)
    {
        // The copy brings the disc along as a child, found by its name below. Both are switched
        // on, since the card may be face up when it is copied.
        var preview = frameBack.gameObject.Copy(parent).Get<Image>()!.Shown(true);
        ApplySprite(preview, FrameSpriteName(grade));
        ApplySprite(preview.transform.FindChild(back.gameObject.Name)!.Get<Image>()!.Shown(true), BackSpriteName(grade));
        return preview;
    }

    public float ClipLength(string state, float fallback) => Anim.Live()?.LengthOf(state) ?? fallback;

    protected override void OnDisable()
    {
        Kill();
        newGlowFade.Kill();
    }

    /// <summary>The animator shows the name; the ribbon follows it.</summary>
    [CalledPerFrame]
    protected override void OnLateUpdate()
    {
        if (nameHidden)
            nameText.Off();
        // No clip has a track for the ribbon, so it is switched here to match the name. Without it
        // the label's margin goes back to zero.
        var hasRibbon = ribbonAllowed && nameText.gameObject.ActiveSelf;
        nameBackground.Shown(hasRibbon);
        nameText.Margin = hasRibbon ? RibbonNameMargin : default;
    }

    void ShowStars(int count) => ShowStarArch(stars, count, gray: false, starImages ??= CacheStarImages(stars));

    void Straighten()
    {
        transform.Scaled(1).LocalAngles = Vector3.Zero;
        body.Scaled(1);
    }

    [Template(nameof(CollectionRevealBadgeItemView))]
    static GameObject Build()
    {
        const float size = CollectionKit.MedalSize;
        var card = CollectionKit.Root<CollectionRevealBadgeItemView>(size, size);
        card.fxNew = card.Rect("New light").Off();
        card.newGlowGroup = card.fxNew.Add<CanvasGroup>();
        card.fxNew.Rays(430, CollectionKit.WarmLight);
        card.fxNew.Halo(380, CollectionKit.WarmLight);

        // The clips in AddStates look up Card, Back, Front and Reveal by these names, so both
        // places have to change together.
        var body = card.body = card.Rect("Card");
        card.frameBack = body.Blank("Back", size, size);
        card.back = card.frameBack.Blank("Disc", 156, 156);
        card.back02 = card.frameBack.Blank("Light", 156, 156).Off();
        var front = body.Rect("Front").Off();
        card.front = front.gameObject;
        card.frame = front.Blank("Frame", size, size);
        card.goldGlint = card.frame.Glint();
        card.icon = front.BadgeFace();
        card.stars = front.StarArches();
        card.nameBackground = body.NameRibbon().Off();
        card.nameText = body.BadgeName().Sized(208, 48).Off();
        card.star = body.Blank("Star", 120, 120).Off();
        card.newTagText = body.NewTag();
        card.newTag = card.newTagText.transform.Parent!.Off().gameObject;

        card.fxReveal = card.Rect("Reveal").Off();
        card.fxReveal.Rect("Sparks").Off().Add<Particles>().Sparks(unit: 70, number: 10).Local();
        card.fxVanish = card.Rect("Vanish").Off();
        card.vanishGroup = card.fxVanish.Add<CanvasGroup>();
        card.fxVanish.Rect("Ring").Off().Add<Particles>().Wave(unit: 130).Local();
        card.fxVanish.Rect("Sparks").Off().Add<Particles>().Sparks(unit: 80).Local();
        card.With<Animator>(AddStates);
        return card.gameObject;
    }

    static void AddStates(Animator animator)
    {
        // Back and front change places at half time, when the card's width is 0 and the swap
        // cannot be seen. A flip of .4 seconds would swap them at .2.
        const float flip = CollectionPackLayout.FlipDuration, half = flip / 2;
        animator
            .State(IdleState, new Clip(.1f))
            .TriggerState(PlayState, new Clip(flip)
                .Part("Card").ScaleX((0, 1), (half, 0, Ease.InQuad), (flip, 1, Ease.OutQuad)).ScaleY((0, 1), (half, 1.12f), (flip, 1))
                .Part("Back").Active((0, true), (half, false))
                .Part("Front").Active((0, false), (half, true))
                .Part("Name").Active((0, false), (half, true))
                .Part("Reveal").Active((0, false), (half, true)))
            .TriggerState(DismissState, new Clip(.7f).Part("Card").Scale((0, 1), (DismissBodyDuration, 0, Ease.InBack)))
            .State(ImpactState, new Clip(.4f)
                .Scale((0, .7f), (.09f, 1), (ImpactGrowDuration, 1.28f, Ease.OutQuad), (.4f, 1))
                .Part("Card").Scale((0, 1)));
    }
}
