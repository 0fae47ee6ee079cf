/*
 * Shows a badge pack from its entrance to its dismissal, on two animator layers: the base layer
 * moves the foil and the lid layer tears it open. SetGrade and ShowContents dress the pack,
 * BeginPresentation poses it closed, and PlayOpenAsync fires the trigger that sets both layers
 * going. A pack that comes out of a reward cell goes through PrepareRewardEntrance and then
 * PlayRewardEntranceAsync, which move PresentationRoot while the animator is off. Without animator
 * states the poses are skipped and opening just shows the contents.
 */
namespace Orbolo;

/// <summary>A foil pack that drops in, shakes, and loses its lid.</summary>
public class CollectionBadgePackView : Component
{
    public const int BaseLayer = 0, LidLayer = 1;
    public const string AppearState = "appear", IdleState = "idle", VanishState = "vanish", DismissState = "dismiss";
    public const string ClosedState = "closed", OpeningState = "play", OpenedState = "opened", PlayTrigger = "play";

    /// <summary>No wait for the animator is longer.</summary>
    public const float LongestWait = 5;

    const float EntranceSeconds = .5f;

    static readonly int PlayHash = Animator.Hash(PlayTrigger);

    [Bound] internal Image body = null!, lid = null!;
    [Bound] internal RectTransform fxRoot = null!, fxDeluxeRoot = null!, contentRoot = null!;
    [Bound(Optional = true)] internal Animator? animator;

    /// <summary>Only lends its back.</summary>
    [Bound] internal CollectionRevealBadgeItemView contentBadgeTemplate = null!;

    readonly List<GameObject> contents = [];
    Button? infoButton;
    RectTransform? presentationRoot;
    /// <summary>
    /// The resting pose to which the reward entrance returns. A scale of zero means that no
    /// entrance has been prepared.
    /// </summary>
    Vector3 entrancePosition, entranceScale;
    CollectionPackGrade grade;

    public Image Body => body;
    public Image Lid => lid;
    public RectTransform FxRoot => fxRoot;
    public RectTransform ContentRoot => contentRoot;
    public CollectionPackGrade Grade => grade;
    public bool HasAnimator => animator != null && animator.HasStates;

    /// <summary>Moves and scales the pack as a whole, apart from its animator.</summary>
    public RectTransform PresentationRoot
    {
        get
        {
            if (presentationRoot != null)
                return presentationRoot;
            // Made on first use. The wrapper takes over the presentation scale and the pack itself
            // goes to 1, so the scale isn't applied twice.
            presentationRoot = transform.Parent!.Rect("PackPresentation", 0, 0).Scaled(CollectionPackLayout.PresentationScale);
            // Read while the pack is still a child of the old parent; after SetParent its index
            // would be the one inside the wrapper.
            presentationRoot.SiblingIndex = transform.SiblingIndex;
            transform.Scaled(1).SetParent(presentationRoot, keepWorld: false);
            return presentationRoot;
        }
    }

    public void SetGrade(CollectionPackGrade packGrade)
    {
        grade = packGrade;
        CollectionBadgeArt.ApplySprite(body, CollectionBadgeArt.PackBodySpriteName(grade));
        CollectionBadgeArt.ApplySprite(lid, CollectionBadgeArt.PackLidSpriteName(grade));
        CollectionRevealBadgeItemView.SetFxActive(fxRoot, true);
        fxDeluxeRoot.Shown(grade == CollectionPackGrade.Ultimate);
    }

    /// <summary>A tap on the pack leads to its odds.</summary>
    public void EnableInfo(bool on)
    {
        // Switching off a button that was never made needs no button.
        if (infoButton == null && !on)
            return;
        if (infoButton == null)
        {
            infoButton = body.gameObject.GetOrAdd<Button>().OnClick(CollectionPackInfoPopup.Show);
            infoButton.Look = ControlLook.None;
        }
        // The body stops catching taps as well, so a pack without info doesn't block what lies
        // behind it.
        body.IsRaycastTarget = infoButton.Interactable = on;
    }

    /// <summary>Lays the backs of the drawn badges into the pack. They show when it opens.</summary>
    public void ShowContents(IReadOnlyList<CollectionBadgeGrade>? grades)
    {
        ClearContents();
        // Null and an empty list both leave the pack empty.
        if (grades is not { Count: > 0 })
            return;
        contentRoot.Off();
        // Runs backwards, so the first grade becomes the last child: three grades are added as 2,
        // 1, 0.
        for (var i = grades.Count - 1; i >= 0; i--)
        {
            var place = CollectionPackLayout.ContentOffset(i, grades.Count);
            var disc = contentBadgeTemplate.CreateBackPreview(contentRoot, grades[i]).Named("Content" + i).At(place.X, place.Y).Rect;
            // Scales each disc to the height set by the layout: one of height 200 would get .5 for
            // a content height of 100.
            disc.Scaled(CollectionPackLayout.ContentSize.Y / disc.Size.Y).LocalAngle = CollectionPackLayout.ContentAngle(i, grades.Count);
            contents.Add(disc.gameObject);
        }
    }

    public void ClearContents()
    {
        contents.ForEach(static disc => Destroy(disc));
        contents.Clear();
    }

    /// <summary>
    /// A pack that stands in the middle already skips the drop and starts in its idle loop.
    /// </summary>
    public void BeginPresentation(bool alreadyCentered) => Pose(alreadyCentered ? IdleState : AppearState, 0, ClosedState);

    public void SkipAppear() => BeginPresentation(alreadyCentered: true);

    public void ShowOpened()
    {
        contentRoot.Shown(true);
        // Starting at 1 takes the end of the clip, so the foil stands sunk and the lid is gone
        // without any of it being played.
        Pose(VanishState, 1, OpenedState);
    }

    /// <summary>
    /// The clip begins at the height where the opening ends, so this fits a pack that has been
    /// opened.
    /// </summary>
    public void PlayDismiss() => animator.Live()?.Play(DismissState, 0, BaseLayer);

    [NonTryCatchable]
    public async Task PlayOpenAsync(CancellationToken token)
    {
        token.ThrowIfCancellationRequested();
        // With no running animator there is nothing to wait for: the contents show at once and no
        // feedback is played.
        if (!HasAnimator || !animator!.IsActiveAndEnabled)
        {
            contentRoot.Shown(true);
            return;
        }
        animator.SetTrigger(PlayHash);
        CollectionFeedback.PackWobble();
        var isTorn = false;
        for (float waited = 0; waited < LongestWait; waited += Time.UnscaledDelta)
        {
            await Wait.NextFrame(token);
            // The pack may have been destroyed or disabled during the awaited frame, which ends
            // the wait without a warning.
            if (animator == null || !animator.IsActiveAndEnabled)
                return;
            // The contents show when the lid starts to tear, not when the trigger fires. The
            // opened state counts too, in case a long frame jumps over the tearing, and isTorn
            // lets this happen once.
            if (!isTorn && animator.Current(LidLayer).Name is OpeningState or OpenedState)
            {
                isTorn = true;
                contentRoot.Shown(true);
                CollectionFeedback.PackOpen();
            }
            if (HasEnded(VanishState))
                return;
        }
        DebugWrapper.LogWarning("CollectionBadgePackView::팩 개봉 연출 대기 시간 초과");
    }

    /// <param name="nextState">Reaching it ends the wait too.</param>
    [NonTryCatchable]
    public async Task WaitForStateEndAsync(string state, string? nextState, CancellationToken token, float timeout = LongestWait)
    {
        // HasAnimator is read again before each look at the animator, so losing it ends the wait.
        // The time is scaled here, unlike in PlayOpenAsync, so it stands still while the game's
        // time does.
        for (float waited = 0;
            waited < timeout && HasAnimator && animator!.Current(BaseLayer).Name != nextState && !HasEnded(state);
            waited += Time.Delta)
            await Wait.NextFrame(token);
    }

    /// <summary>The box around body and lid, in another's space.</summary>
    public Box PackBounds(Transform root)
    {
        // Four corners for the body and four for the lid, so the box covers both even when the lid
        // has moved.
        Span<Vector3> corners = stackalloc Vector3[8];
        body.Rect.GetWorldCorners(corners[..4]);
        lid.Rect.GetWorldCorners(corners[4..]);
        return CollectionKit.BoxAround(corners, root);
    }

    /// <summary>Lays the pack over the reward cell that it comes from.</summary>
    public void PrepareRewardEntrance(CollectionPackOrigin origin)
    {
        // Cleared first, so that an early return leaves PlayRewardEntranceAsync with nothing to
        // play.
        entranceScale = Vector3.Zero;
        if (this.RootCanvasRect().Live() is not { } root || origin.Height <= 0)
            return;
        var whole = PresentationRoot;
        // The resting pose has to be noted before the lines below shrink and move the pack.
        entrancePosition = whole.Position;
        entranceScale = whole.LocalScale;
        // A running clip would move the foil while its bounds are measured and tweened.
        animator.Live()?.Enabled = false;
        // The origin's height is a fraction of the canvas width: .2 of 720 is 144, which scales a
        // pack of height 480 by .3. The lower bound of 1 avoids a division by zero.
        whole.LocalScale *= origin.Height * root.Rect.Width / Math.Max(1, PackBounds(root).Height);
        var cell = root.Rect.Min + origin.Center * root.Rect.Size;
        // The bounds are measured again because scaling may have moved their centre. The
        // difference is taken in world space, as that is where Position lies.
        whole.Position += root.ToWorld(new(cell, 0)) - root.ToWorld(new(PackBounds(root).Centre, 0));
        origin.BeginPresentation();
    }

    [NonTryCatchable]
    public async Task PlayRewardEntranceAsync(CancellationToken token)
    {
        if (entranceScale == Vector3.Zero)
            return;
        await Tween.Sequence().LinkTo(this)
            .Append(Tween.Move(presentationRoot, entrancePosition, EntranceSeconds).Ease(Ease.InOutCubic))
            .Join(Tween.Scale(presentationRoot, entranceScale, EntranceSeconds).Ease(Ease.OutCubic))
            .Played(token);
        // The pack may have been destroyed while the tween ran.
        if (this == null)
            return;
        // Sets the exact resting pose, whatever value the tween ended on.
        PresentationRoot.Position = entrancePosition;
        PresentationRoot.LocalScale = entranceScale;
        // Has to be on again before the pose is set. The pack has arrived already, so it goes on
        // in idle and doesn't drop in.
        animator.Live()?.Enabled = true;
        BeginPresentation(alreadyCentered: true);
    }

    /// <summary>
    /// A state has ended after one full pass, and only once the layer has settled in it and isn't
    /// blending.
    /// </summary>
    bool HasEnded(string state) =>
        animator!.Current(BaseLayer) is { NormalizedTime: >= 1 } now && now.Name == state && !animator.IsInTransition(BaseLayer);

    void Pose(string state, float from, string lidState)
    {
        if (!HasAnimator)
            return;
        animator!.IsUnscaled = false;
        // A trigger left over from an earlier opening would tear the new pack open at once.
        animator.ResetTrigger(PlayHash);
        animator.Play(state, from, BaseLayer);
        animator.Play(lidState, 0, LidLayer);
        // Applies both poses now, so that no frame shows the earlier ones.
        animator.Evaluate(0);
    }

    [Template(nameof(CollectionBadgePackView))]
    static GameObject Build()
    {
        var pack = CollectionKit.Root<CollectionBadgePackView>(330, 470);
        // All that is seen of the pack hangs below this, so the base clips move it as one and
        // leave the pack's own transform alone.
        var foil = pack.Rect("Foil");
        pack.fxDeluxeRoot = foil.Rect("Best").Off();
        pack.fxDeluxeRoot.Rays(900, CollectionKit.WarmLight);
        foil.Halo(620, Tint.Hex(0xFFD060, 0)).At(0, 180).Named("Light");
        pack.contentRoot = foil.Rect("Contents").At(-CollectionPackLayout.ContentBase.X, 0).Off();
        pack.body = foil.Blank("Body", 330, 420).At(0, -27);
        pack.lid = foil.Rect("Tear").Blank("Lid", 330, 60).At(0, 205);
        pack.fxRoot = foil.Rect("Effects");
        pack.fxRoot.Twinkles(420, 520);
        foil.Rect("Scraps").At(0, 180).Off().Add<Particles>().Confetti(unit: 90, number: 46).Local();
        pack.contentBadgeTemplate = pack.Part<CollectionRevealBadgeItemView>().Off();
        // The clips find their parts by the names given above, so renaming Foil, Tear, Lid, Light,
        // Scraps or Contents means changing AddStates too.
        pack.animator = pack.With<Animator>(AddStates);
        return pack.gameObject;
    }

    static void AddStates(Animator animator)
    {
        const string straining = "straining";
        // Shared so that clips meet without a jump: the foil is dismissed from the height it sank
        // to, the opened contents stay where tearing raised them, and the lid tears when the
        // shaking ends.
        const float shake = .55f, tear = .5f, sunk = -250, risen = 190;
        // One trigger drives both layers. The lid strains for .55 seconds and tears for .5, so it
        // is off at 1.05, while the foil begins to sink at .8 and rests at 1.3. The lid answers
        // the trigger only when closed, so a second one can't tear it again.
        animator
            .State(AppearState, new Clip(.6f).Part("Foil")
                .MoveY((0, 900), (.3f, -24, Ease.InQuad), (.45f, 14), (.6f, 0))
                .ScaleY((0, 1.1f), (.3f, .88f), (.45f, 1.04f), (.6f, 1)))
            .State(IdleState, Clip.Loop(2.4f)
                .Part("Foil").MoveY((0, 0), (1.2f, 14), (2.4f, 0)).Angle((0, 0), (.6f, 1.5f), (1.8f, -1.5f), (2.4f, 0)))
            .State(VanishState, new Clip(1.3f).Part("Foil")
                .Angle((0, 0), (.08f, 5), (.17f, -6), (.26f, 8), (.35f, -9), (.44f, 9), (shake, 0))
                .Scale((0, 1), (.46f, .94f), (.62f, 1.1f, Ease.OutBack), (.85f, 1))
                .MoveY((0, 0), (.8f, 0), (1.3f, sunk, Ease.InOutCubic)))
            .State(DismissState, new Clip(.4f).Part("Foil").MoveY((0, sunk), (.4f, -1200, Ease.InBack)))
            .State(ClosedState, new Clip(.1f), LidLayer)
            .State(straining, new Clip(shake), LidLayer)
            .State(OpeningState, new Clip(tear)
                .Part("Tear").MoveX((0, 0), (tear, 420, Ease.OutQuad)).MoveY((0, 0), (tear, 330, Ease.OutCubic))
                .Angle((0, 0), (tear, -50, Ease.OutQuad))
                .Part("Lid").Alpha((0, 1), (.3f, 1), (tear, 0))
                .Part("Light").Alpha((0, 0), (.15f, 1))
                .Part("Scraps").Active((0, true))
                .Part("Contents").MoveY((0, 0), (tear, risen, Ease.OutBack)), LidLayer)
            .State(OpenedState, new Clip(.1f)
                .Part("Lid").Alpha((0, 0)).Part("Light").Alpha((0, 1)).Part("Contents").MoveY((0, risen)), LidLayer)
            .Then(AppearState, IdleState)
            .On(PlayTrigger, VanishState)
            .On(PlayTrigger, straining, from: ClosedState)
            .Then(straining, OpeningState)
            .Then(OpeningState, OpenedState);
    }
}
