/*
 * Plays the show in which bonus moves fly into the move counter, and applies them when the last
 * orb lands. Initialize must come before Play, as it brings the counter, the callbacks and the
 * bonus. Play builds one sequence that launches the orbs through Fly, and the last orb calls
 * AddMoves. Each orb has a tween of its own, so the sequence and the flights can end in either
 * order. AnimateRemain pulses the counter from the landing until the sequence completes.
 */
namespace Orbolo;

/// <summary>Bonus moves in a level: an orb tells how many, and up to three small ones fly into the counter. A tap hurries it.</summary>
public class WelcomeBonus : Component
{
    public enum MoveBonusType { Welcomeback = 0, BuyBundleWithMove = 1 }

    public readonly record struct Param(MoveBonusType bonusType, int bonusCount);

    const float Bend = .5f, HurriedSpeed = 2;

    [Bound] internal Animator animator = null!;
    [Bound] internal Label welcomeCount = null!;
    [Bound] internal Transform[] smalls = null!;
    [Bound] internal GameObject GetEffectObject = null!, welcomebackText = null!;

    AnimateRemain? aniRemainCount;
    Label remainCountText = null!;
    Action? AddRemainCount;
    Action<int>? RemainCountChanged;
    Param bonus;
    Tween sequence;

    Vector3 Target => remainCountText.transform.Position + new Vector3(0, .2f, 0);

    public ZelqResult Initialize(AnimateRemain remain, Label text, Action? AddRemainCount, Action<int>? RemainCountChanged, Param bonus)
    {
        aniRemainCount = remain;
        remainCountText = text;
        this.AddRemainCount = AddRemainCount;
        this.RemainCountChanged = RemainCountChanged;
        this.bonus = bonus;
        return ZelqResult.Success;
    }

    /// <summary>Ends with the animation, or with its object.</summary>
    public Task<ZelqResult> Play()
    {
        const string Complaint = "WelcomeBonus.Play::not initialized, you must call this method after Initialize";
        // CheckAssert returns true when the condition fails, so Play without Initialize ends with
        // Failure and shows nothing.
        if (DebugWrapper.CheckAssert(aniRemainCount != null, static () => Complaint))
            return Task.FromResult(ZelqResult.Failure);
        welcomebackText.SetActive(bonus.bonusType == MoveBonusType.Welcomeback);
        SoundWrapper.Play("bonusbubble_appear");
        animator.Speed = 1;
        animator.Play("appear");
        welcomeCount.Text = $"+{bonus.bonusCount}";
        GetEffectObject.transform.Shown(false).Position = Target;
        remainCountText.Text = $"{Coordinate.PC.remainCount}";

        // The orbs are only a picture of the bonus: 5 moves with three orbs send three, and the
        // last brings all 5. With 0, no orb flies and AddMoves isn't reached.
        var flying = Math.Clamp(bonus.bonusCount, 0, smalls.Length);
        // With three orbs at normal speed, they leave at 0.7, 0.8 and 0.9 seconds, the big orb
        // starts to vanish at 2.5, and the sequence ends at 2.85.
        sequence = Tween.Sequence().LinkTo(this).Wait(.7f);
        foreach (var (i, small) in smalls.Index())
        {
            // Orbs that won't fly are reset as well, so none stays visible from an earlier
            // showing.
            small.Shown(false).LocalPosition = Vector3.Zero;
            if (i < flying)
                sequence.Call(() => Fly(small, isLast: i == flying - 1)).Wait(.1f);
        }
        sequence.Wait(1.5f).Call(() => animator.Play("disappear")).Wait(.35f).OnComplete(() =>
        {
            aniRemainCount.StopAnimation();
            gameObject.SetActive(false);
        });
        return Quietly.Run(() => sequence.Await(Alive));
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        // After the sequence has ended, a press has nothing to hurry and is ignored.
        if (GamepadInput.PointerDown && sequence.IsActive)
            SpeedUpAnimation();
    }

    /// <summary>Bubbles that are in the air keep their speed.</summary>
    public void SpeedUpAnimation()
    {
        animator.Speed = HurriedSpeed;
        sequence.Speed(HurriedSpeed);
    }

    void Fly(Transform small, bool isLast)
    {
        var start = small.Shown(true).Position;
        // The path bends half a unit to the left or right at random, so the orbs don't follow one
        // line.
        var middle = new Vector3((start.X + Target.X) / 2 + (Rng.Range(0, 2) == 0 ? -Bend : Bend), (start.Y + Target.Y) / 2, start.Z);
        // The speed is read at launch, so a later tap doesn't change this flight. A tap just after
        // the third orb leaves cuts the remaining 1.95 seconds of the sequence to about 0.98, less
        // than the orb's 1 second.
        Tween.Path(small, [middle, Target], 1).Ease(Ease.InQuart).Unscaled().Speed(animator.Speed).OnComplete(() =>
        {
            small.Shown(false);
            SoundWrapper.Play("bonusbubble_add");
            if (isLast)
                AddMoves();
        });
    }

    void AddMoves()
    {
        // Has to come first: the lines below expect remainCount to hold the bonus already.
        AddRemainCount?.Invoke();
        RemainCountChanged?.Invoke(bonus.bonusCount);
        // Hurried, the show may be over before the last orb arrives.
        if (sequence.IsActive)
            aniRemainCount!.StartAnimation();
        GetEffectObject.SetActive(true);
        // Steps back to the old number so that it can count up: with 20 moves and a bonus of 3,
        // remainCount is 23 and the text runs from 20 to 23. A hurried show counts in 0.1 seconds
        // instead of 0.2.
        remainCountText.Text = $"{Coordinate.PC.remainCount - bonus.bonusCount}";
        Director.textMeshEx!.IncreaseNumberWithAnimation(remainCountText, Coordinate.PC.remainCount, .2f / animator.Speed);
        // Moves from a bought bundle are left out of ExtraMovesInPlay.
        if (bonus.bonusType == MoveBonusType.Welcomeback)
            PuzzleCtrl.ExtraMovesInPlay += bonus.bonusCount;
    }

    [Template(nameof(WelcomeBonus))]
    static GameObject Build()
    {
        var made = GameObject.Rect(nameof(WelcomeBonus)).Add<WelcomeBonus>();
        // Three orbs are made here, and their number sets the upper limit for those that fly in
        // Play.
        made.smalls = [.. Enumerable.Range(0, 3).Select(_ => made.Icon("moves_orb", 60).Off().transform)];
        var orb = made.Rect("Orb", 0, 0);
        orb.Halo(560, Pal.White with { A = .7f });
        orb.Rays(560, Tint.Hex(0xFFF3B8));
        made.welcomeCount = orb.MovesOrb(230, "");
        made.welcomebackText = orb.Label("Welcome Back!", new(58, Pal.White, Outline: Tone.Blue), 620).At(0, -176).gameObject;
        made.GetEffectObject = made.Rect("Arrival").Off().Add<Particles>().Sparks(90, 16).gameObject;
        made.animator = made.Add<Animator>()
            .State("appear", new Clip(.4f).Part("Orb").Scale((0, 0), (.4f, 1, Ease.OutBack)))
            .State("disappear", new Clip(.3f).Part("Orb").Scale((0, 1), (.3f, 0, Ease.InBack)));
        return made.gameObject;
    }
}

/// <summary>Lets the counter of moves pulse.</summary>
public class AnimateRemain : Component
{
    [Bound] internal Label text = null!;
    internal float upScale = 1.15f, duration = .25f;
    internal Tint color = Tint.Hex(0x43B649);

    Tween pulse;
    Vector3 orgScale = Vector3.One;
    Tint orgColor;

    protected override void OnCreate() => orgScale = transform.LocalScale;
    protected override void OnDisable() => StopAnimation();

    public ZelqResult StartAnimation()
    {
        // Ends a running pulse first; otherwise the colour read next could be one from the middle
        // of a pulse and would be kept as the resting colour.
        StopAnimation();
        orgColor = text.Color;
        // One round takes twice the duration, 0.5 seconds by default: half to grow and take the
        // colour, half to go back. It repeats until StopAnimation.
        pulse = Tween.Sequence().LinkTo(this)
            .Append(Tween.Scale(this, upScale, duration))
            .Join(Tween.Color(text, color, duration))
            .Append(Tween.Scale(this, orgScale, duration))
            .Join(Tween.Color(text, orgColor, duration))
            .Loops(-1);
        return ZelqResult.Success;
    }

    public ZelqResult StopAnimation()
    {
        // Without a running pulse, orgColor may never have been set, and writing it would spoil
        // the text's colour.
        if (pulse.IsActive)
            text.Color = orgColor;
        pulse.Kill();
        transform.LocalScale = orgScale;
        return ZelqResult.Success;
    }
}
