/*
 * Checks how an animator moves through its states, poses a small tree of objects and sends the
 * events of its clips. The constructor builds a chest with a lid and a face, whose states run from
 * "idle" by trigger to "open", from there by itself to "openIdle", and back to "idle" while "shut"
 * is true. Chest writes each sound and call it receives to the static list, which the constructor
 * empties and Expect compares and empties again. Pose sums up what the clips have done to the
 * objects.
 */
namespace Orbolo.Tests;

public class AnimatorTests : EngineTest
{
    static readonly List<string> calls = [];

    class Chest : Component
    {
        internal float Shine { get; set; }
        internal void PlaySound(string name) => calls.Add(name);
        internal void OnBeamStart(float strength) => calls.Add($"beam {strength}");
        internal void OnEnd() => calls.Add("end");
    }

    /// <summary>
    /// Part names the object, by its path below the animator, that the curves after it move. The
    /// events are deliberately not in order of time: "lid" is added last but belongs to time 0 and
    /// is heard first. At 0.1 s the scale is halfway from 2 to 4 and the lid a quarter of the way
    /// to 80 degrees, which gives the pose "3 20 lid 1.5".
    /// </summary>
    static readonly Clip open = new Clip(0.4f)
        .Scale((0, 2), (0.2f, 4, Ease.Linear), (0.4f, 1))
        .Part("lid").Angle((0, 0), (0.4f, 80, Ease.Linear)).Active((0, false), (0.1f, true))
        .Part("body/face").Move((0, new Vector2(0, 1)), (0.4f, new Vector2(0, 3), Ease.Linear))
        .Sound(0.1f, "creak").Call(0.2f, nameof(Chest.OnBeamStart), 2).Call(0.4f, nameof(Chest.OnEnd)).Sound(0, "lid");

    readonly Animator animator;
    readonly Transform lid, face;

    public AnimatorTests()
    {
        calls.Clear();
        var chest = new GameObject("chest");
        chest.Add<Chest>();
        lid = new GameObject("lid", chest.transform).transform;
        face = new GameObject("face", new GameObject("body", chest.transform).transform).transform;
        // Off while the states are added, so that the animator starts with the whole graph in
        // place when the chest is switched on below.
        chest.SetActive(false);
        animator = chest.Add<Animator>()
            .State("idle", Clip.Loop(0.2f)
                .Set<Chest>(static c => c.Shine, static (c, v) => c.Shine = v, (0, 0), (0.2f, 1, Ease.Linear)).Sound(0, "tick"))
            .TriggerState("open", open)
            .State("openIdle")
            .Then("open", "openIdle")
            .When("shut", true, to: "idle", from: "openIdle", blend: 0.2f);
        chest.SetActive(true);
    }

    static void Expect(string expected)
    {
        Assert.Equal(expected, string.Join(' ', calls));
        calls.Clear();
    }

    /// <summary>
    /// Scale, angle of the lid, "lid" or "-" for whether it is switched on, and height of the face.
    /// </summary>
    string Pose => $"{animator.transform.LocalScale.X:0.##} {lid.LocalAngle:0.#} "
        + $"{(lid.gameObject.ActiveSelf ? "lid" : "-")} {face.LocalPosition.Y:0.##}";

    [Fact]
    public void A_trigger_plays_a_clip_and_the_end_leads_on()
    {
        Assert.Equal("idle", animator.Current().Name);
        animator.SetTrigger("open");
        // The trigger takes effect at once: the first keys of the clip are applied before a frame
        // has run.
        Assert.Equal(("open", "2 0 - 1"), (animator.Current().Name, Pose));
        Frame(1, 0.1f);
        Assert.Equal("3 20 lid 1.5", Pose);
        Assert.Equal(0, face.LocalPosition.Z); // a move in the plane keeps the depth
        Frame(2, 0.1f);
        // Three frames of 0.1 s in a clip of 0.4 s.
        Assert.Equal(0.75f, animator.Current().NormalizedTime, 1e-4f);
        Frame(1, 0.1f);
        // "openIdle" has no clip, so the last pose of "open" stays.
        Assert.Equal(("openIdle", "1 80 lid 3"), (animator.Current().Name, Pose));
        // No "tick" is heard, since "idle" was left before its first frame.
        Expect("lid creak beam 2 end");
    }

    [Fact]
    public void Each_round_of_a_loop_sends_its_events_and_a_skipped_or_muted_part_none()
    {
        // Half a second of a 0.2 s loop begins rounds at 0, 0.2 and 0.4 s.
        Frame(5, 0.1f);
        Expect("tick tick tick");
        // The start is a share of the length: 0.25 of 0.4 s is 0.1 s. That skips "lid", and
        // "creak" at 0.1 s falls to the muted Evaluate.
        animator.Play("open", from: 0.25f);
        animator.SendsEvents = false;
        animator.Evaluate(0);
        animator.SendsEvents = true;
        Assert.Equal("3 20 lid 1.5", Pose);
        Expect("");
        animator.Enabled = false;
        Frame(10, 0.1f);
        Assert.Equal("3 20 lid 1.5", Pose);
        animator.Enabled = true;
        // Goes from 0.1 s past the end in one step; both events on the way are sent, and "creak"
        // is not sent late.
        Frame(1, 0.5f);
        Expect("beam 2 end");
    }

    [Fact]
    public void It_begins_anew_when_its_object_is_switched_on_again()
    {
        var before = Pose;
        animator.SetTrigger("open");
        // A second is enough to finish "open", so the pose to be undone is the one held by
        // "openIdle".
        Frame(60);
        animator.gameObject.SetActive(false);
        Assert.Equal(before, Pose);
        animator.gameObject.SetActive(true);
        Assert.Equal(("idle", before), (animator.Current().Name, Pose));
        animator.Play("open", from: 1);
        animator.Rebind();
        Assert.Equal(("idle", before), (animator.Current().Name, Pose));
    }

    [Fact]
    public void A_blend_starts_from_what_is_there()
    {
        var chest = animator.Get<Chest>()!;
        animator.Play("openIdle");
        chest.Shine = 5;
        animator.SetBool("shut", true);
        Assert.Equal((true, "idle"), (animator.IsInTransition(), animator.Current().Name));
        Frame(1, 0.1f);
        // Halfway through the blend of 0.2 s: half of the 5 that was there and half of the 0.5
        // that "idle" has reached, 2.5 + 0.25.
        Assert.Equal(2.75f, chest.Shine, 1e-4f);
        Frame(2, 0.1f);
        // At 0.3 s the blend is over and "idle" is 0.1 s into its second round, so its value
        // counts alone.
        Assert.Equal((false, 0.5f), (animator.IsInTransition(), MathF.Round(chest.Shine, 4)));
    }

    [Fact]
    public void A_start_that_was_asked_for_while_it_was_off_counts_once()
    {
        // The second pass asks for no start and must get 0, which shows that the 0.5 of the first
        // pass was used up.
        foreach (var start in new[] { 0.5f, 0 })
        {
            animator.gameObject.SetActive(false);
            if (start > 0)
                animator.Play("idle", start);
            animator.gameObject.SetActive(true);
            Assert.Equal(start, animator.Current().NormalizedTime);
        }
    }

    [Fact]
    public void The_first_picture_comes_back_after_a_blend_between_two_others()
    {
        var view = new GameObject("card").Add<SpriteView>();
        view.Sprite = Sprites.White;
        var card = view.Add<Animator>().State("back", new Clip().Sprite((0, "a")))
            .TriggerState("face", new Clip(1).Sprite((0, "b")), blend: 0.1f);
        Frame();
        card.SetTrigger("face");
        // Neither "a" nor "b" has a picture here, so the clips show Sprites.Missing. White was
        // there before both and must return although the blend is still running.
        Assert.Same(Sprites.Missing, view.Sprite);
        card.gameObject.SetActive(false);
        Assert.Same(Sprites.White, view.Sprite);
    }

    [Fact]
    public void A_running_animator_makes_no_garbage()
    {
        var quiet = new GameObject("quiet").Add<Animator>().State("turn", Clip.Loop(1).Angle((0, 0), (1, 360, Ease.Linear)));
        // The chest would add to the list of calls, which allocates, so it is switched off.
        animator.gameObject.SetActive(false);
        Assert.Equal("turn", quiet.Current().Name);
        // Frames that are not measured, to get the costs of a first run out of the way.
        Frame(10);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frame(10);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Twenty frames make a third of a second, and so a third of a full turn.
        Assert.Equal(120, quiet.transform.LocalAngle, 1e-2f);
    }
}
