/*
 * Shows the player where to look and tap. SetMask opens holes over the targets or turns to a
 * booster button, while the other methods run the arrow and the finger. They read tutorial and
 * tutorialPosition, so both must be set before. The endless tweens carry fixed ids; StartFinger
 * and Sweep share one, so each ends the motion that the other began. During a guide OnUpdate
 * passes the finger's place on to the aim.
 */
namespace Orbolo;

// Holes in the curtain, the arrow, the finger and the way that it shows.
partial class TutorialPopupHandler
{
    const string ArrowMotion = "StartArrowAnimation", FingerMotion = "StartFingerAnimation";
    const float RecyclerHandAngle = -60;

    UITutorialHand? recyclerHand;

    public ZelqResult SetMask(object?[] param)
    {
        if (!string.IsNullOrEmpty(tutorial.itemId))
            return LiftBooster(param);
        maskRoot.SetActive(true);
        maskRoot.transform.Position = tutorialPosition with { Z = 0 };
        var targets = (GameObject[]?)param[1] ?? [];
        // With three masks and two targets the third mask is hidden; targets beyond the last mask
        // get no hole.
        for (var i = 0; i < masks.Length; i++)
        {
            masks[i].SetActive(i < targets.Length);
            if (i < targets.Length)
                masks[i].transform.Position = targets[i].transform.Position;
        }
        return isOneCircle ? MergeMasksIntoOne(Math.Min(targets.Length, masks.Length)) : ZelqResult.Success;
    }

    ZelqResult LiftBooster(object?[] param)
    {
        // ElementAtOrDefault turns a param that is too short into null, which fails the check
        // instead of throwing.
        if (!Validator.Validate(param.ElementAtOrDefault(2) is PlaySceneOverlayHandler,
            "TutorialPopupHandler.OnWillEnter::invalid param, index:2"))
            return Refuse();
        highlightButton = ((PlaySceneOverlayHandler)param[2]!).GetItemButtonByItemId(tutorial.itemId);
        highlightButton.ToggleTutorialMask(true);
        // && binds tighter than ||: rainbow and lightning get the hand at any step, fire and beam
        // only after step 0.
        var isForUse = tutorial.arrowType is "rainbow" or "lightning" || tutorial.step > 0 && tutorial.arrowType is "fire" or "beam";
        return highlightButton.btn.SetListener(this, angle: 180, index: 0, needToShowHand: isForUse);
    }

    /// <summary>One hole that shows all that the first ones showed.</summary>
    public ZelqResult MergeMasksIntoOne(int count)
    {
        // One hole needs no merging, and with none Aggregate below would throw.
        if (count < 2)
            return ZelqResult.Success;
        var places = masks.Take(count)
            .Select(mask => new Vector2(mask.transform.LocalPosition.X, mask.transform.LocalPosition.Y)).ToArray();
        // The middle of the bounding box, not the mean, so several places close together don't
        // pull it to their side.
        var centre = (places.Aggregate(Vector2.Min) + places.Aggregate(Vector2.Max)) / 2;
        var reach = places.Max(place => Vector2.Distance(place, centre));
        var first = masks[0].transform;
        // Half the sprite's width, or .5 without a sprite, scaled into the parent's units like the
        // places. The first mask's radius stands for all of them.
        var radius = (masks[0].Get<SpriteMask>().Live()?.Sprite?.Size.X / 2 ?? .5f) * first.LocalScale.X;
        if (radius <= 0)
            return ZelqResult.Success;
        first.LocalPosition = new(centre, first.LocalPosition.Z);
        // Two holes of radius .5 at x -2 and 2 have their centre at 0 and a reach of 2. The scale
        // grows by (2 + .5) / .5 = 5, and the new radius of 2.5 reaches the far edge of both.
        first.LocalScale *= (reach + radius) / radius;
        foreach (var mask in masks.Skip(1))
            mask.SetActive(false);
        return ZelqResult.Success;
    }

    public ZelqResult StartArrow(TutorialInfo.ArrowDirection direction)
    {
        arrow.SetActive(direction != TutorialInfo.ArrowDirection.None);
        if (direction == TutorialInfo.ArrowDirection.None)
            return ZelqResult.Success;
        arrow.transform.Position = tutorialPosition with { Z = 0 };
        arrow.transform.LocalAngle = direction switch
        {
            TutorialInfo.ArrowDirection.Up => 0,
            TutorialInfo.ArrowDirection.Down => 180,
            TutorialInfo.ArrowDirection.RightUp => 315,
            TutorialInfo.ArrowDirection.RightDown => 215,
            TutorialInfo.ArrowDirection.Left => 90,
            _ => arrow.transform.LocalAngle,
        };
        // The motion is relative, so it needs a fixed start to swing between -150 and -100.
        // Without this, a restart in mid-swing would shift the range.
        arrowImg.LocalPosition = new(0, -150, 0);
        Tweens.Kill(ArrowMotion);
        Tween.MoveLocalY(arrowImg, 50, .5f).Relative().Ease(Ease.Linear).Loops(-1, LoopMode.Yoyo).Id(ArrowMotion).LinkTo(this);
        return ZelqResult.Success;
    }

    public ZelqResult StopArrow()
    {
        arrow.SetActive(false);
        Tweens.Kill(ArrowMotion);
        return ZelqResult.Success;
    }

    public ZelqResult StartFinger()
    {
        finger.SetActive(true);
        finger.transform.Position = tutorialPosition with { Z = -10 };
        // The recycler's hand takes the place of the pulsing finger; if it can't be made, the
        // plain finger is shown after all.
        var isMachine = tutorial.arrowType == "recycler" && ShowRecyclerHand();
        fingerImg.gameObject.SetActive(!isMachine);
        if (isMachine)
            return ZelqResult.Success;
        recyclerHand.Live()?.gameObject.SetActive(false);
        // An earlier pulse may have been stopped at any size down to .8, so the new one starts
        // from full size.
        fingerImg.LocalScale = Vector3.One;
        Tweens.Kill(FingerMotion);
        Tween.Scale(fingerImg, .8f, .5f).Ease(Ease.Linear).Loops(-1, LoopMode.Yoyo).Id(FingerMotion).LinkTo(this);
        return ZelqResult.Success;
    }

    [FailureValue(false)]
    public bool ShowRecyclerHand()
    {
        // Made once, under the finger, and kept for later calls. A failed try leaves null, so the
        // next call tries again.
        if (recyclerHand == null)
            recyclerHand = Templates.Create(nameof(UITutorialHand), finger.transform).Live()?.Get<UITutorialHand>();
        if (recyclerHand == null)
            return false;
        recyclerHand.RectTf.LocalPosition = new(recyclerHandOffset, 0);
        recyclerHand.RectTf.LocalAngle = 0;
        recyclerHand.RectTf.LocalScale = Vector3.One;
        recyclerHand.SetTransform(0, RecyclerHandAngle);
        recyclerHand.SetHand();
        recyclerHand.gameObject.SetActive(true);
        return true;
    }

    public ZelqResult StopFinger()
    {
        finger.SetActive(false);
        recyclerHand.Live()?.gameObject.SetActive(false);
        Tweens.Kill(FingerMotion);
        return ZelqResult.Success;
    }

    /// <summary>Along an arch above the shooter and back.</summary>
    public ZelqResult AnimateGuide() => Sweep(6, new(-3, 3), [new(-3, 3), new(0, 4), new(3, 3), new(0, 4), new(-3, 3)]);

    /// <summary>Up and down beside the place.</summary>
    public ZelqResult AnimateGuide2() => Sweep(4, new(1, -2), [new(1, 2), new(1, 0), new(1, -2), new(1, 0), new(1, 2)]);

    /// <summary>The aim follows the finger.</summary>
    ZelqResult Sweep(float seconds, Vector2 from, Vector2[] way)
    {
        isGuide = true;
        finger.SetActive(true);
        fingerImg.LocalScale = Vector3.One;
        finger.transform.Position = At(from);
        Tweens.Kill(FingerMotion);
        Tween.Path(finger, [.. way.Select(At)], seconds).Ease(Ease.Linear).Loops(-1).Id(FingerMotion).LinkTo(this);
        return ZelqResult.Success;

        // Steps are offsets from tutorialPosition: at (1, -4, 0) the step (3, 3) gives (4, -1,
        // -10).
        Vector3 At(Vector2 step) => tutorialPosition + new Vector3(step, -10);
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        // Hiding the finger is enough to stop the aim, so StopFinger can leave isGuide as it is.
        if (isGuide && finger.ActiveSelf)
            Coordinate.PC.TutorialGuide(finger.transform.Position);
    }
}
