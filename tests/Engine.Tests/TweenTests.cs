/*
 * Steps tweens frame by frame on a plain object and compares places, angles and the order of
 * callbacks with numbers worked out by hand. Noted hangs three notes on a tween, which land in the
 * calls list; Expect compares that list in order and empties it, so the next check sees just what
 * came since. A Frame call without a length moves time on by a sixtieth of a second, so 30 frames
 * are half a second. xUnit makes a new instance for each test, so calls and star start fresh.
 */
using System.Collections;

namespace Orbolo.Tests;

public class TweenTests : EngineTest
{
    readonly List<string> calls = [];
    readonly GameObject star;

    public TweenTests() => star = new("star");

    class Host : Component;

    /// <summary>
    /// Order and number of the notes both count here. An empty string stands for no notes at all,
    /// as joining an empty list gives one.
    /// </summary>
    void Expect(string expected)
    {
        Assert.Equal(expected, string.Join(' ', calls));
        calls.Clear();
    }

    /// <summary>
    /// A tween that completes with its callbacks writes both the ! and the x note, a killed one
    /// just the x, which tells the two endings apart. The handle is returned, so the result can go
    /// straight into a sequence.
    /// </summary>
    Tween Noted(Tween tween, string name) => tween
        .OnStart(() => calls.Add($"{name}+")).OnComplete(() => calls.Add($"{name}!")).OnKill(() => calls.Add($"{name}x"));

    float X => star.transform.LocalPosition.X;

    [Fact]
    public void It_moves_from_where_the_object_stands_when_it_begins()
    {
        // The object is moved to 5 after this call, and the tween must start from there: the start
        // is read when the delay is over. Half a second later it stands at 5 + (10 - 5) * 0.5 =
        // 7.5, with Y untouched at 7.
        Tween.MoveLocalX(star, 10, 1).Ease(Ease.Linear).Delay(0.5f);
        star.transform.LocalPosition = new(5, 7, 0);
        Frame(30);
        Assert.Equal(5, X);
        Frame(30);
        Assert.Equal(new Vector3(7.5f, 7, 0), star.transform.LocalPosition);
        Frame(30);
        Assert.Equal(10, X);
        Assert.False(Tweens.Any(star));
    }

    [Theory]
    [InlineData("kill", 5, "a+ ax")]
    [InlineData("kill complete", 10, "a+ a! ax")]
    [InlineData("complete", 10, "a+ a! ax")]
    [InlineData("complete silently", 10, "a+ ax")]
    public void Killing_and_completing_differ(string how, float x, string expected)
    {
        var tween = Noted(Tween.MoveLocalX(star, 10, 1).Ease(Ease.Linear).Id("12"), "a");
        Noted(Tween.Scale(star, 2, 1).Id("other"), "b");
        Frame(30);
        // Both tweens have begun by now and noted it. The list is put back to the one note "a+",
        // so the expected strings can leave out b.
        calls.Clear();
        calls.Add("a+");
        switch (how)
        {
            case "kill":
                Tweens.Kill("12");
                break;
            case "kill complete":
                tween.Kill(complete: true);
                break;
            case "complete":
                Tweens.Complete("12");
                break;
            default:
                tween.Complete(withCallbacks: false);
                break;
        }
        // Ten more frames would show a tween that still runs: a killed one has to stay at 5,
        // halfway to 10.
        Frame(10);
        Assert.Equal(x, X, 1e-4f);
        Expect(expected);
        // The tween with the id "other" has a third of a second left, so ending "12" must not have
        // touched it. It was made for the object and is found by its transform as well.
        Assert.True(Tweens.Any(star.transform));
    }

    [Fact]
    public void A_tween_and_a_wait_of_the_same_length_end_in_the_same_frame_the_tween_first()
    {
        var host = star.Add<Host>();
        IEnumerator Work()
        {
            for (var i = 1; i <= 3; i++)
            {
                Noted(Tween.MoveLocalX(star, i, 0.1f), "t");
                yield return Wait.Seconds(0.1f);
                calls.Add($"{X}");
            }
        }
        host.StartRoutine(Work());
        // A tenth of a second is 6 frames, so 18 frames hold three rounds. The number after each
        // tx shows that the tween has reached its end before the routine reads X, and the next
        // round starts in that same frame.
        Frame(18);
        Expect("t+ t! tx 1 t+ t! tx 2 t+ t! tx 3");
    }

    [Fact]
    public void A_handle_of_a_finished_tween_never_touches_the_next_one()
    {
        var old = Tween.MoveLocalX(star, 1, 0);
        Frame(2);
        var next = Tween.MoveLocalX(star, 9, 1).Ease(Ease.Linear);
        // The first tween took no time and is over, so these calls on its handle must do nothing.
        // If they reached the next tween, it would be killed, or bounce and repeat without end,
        // and not stand at 9 after 60 frames.
        old.Kill();
        old.Ease(Ease.InBounce).Loops(-1);
        Assert.Equal((false, false, true), (old.IsActive, old.IsPlaying, next.IsActive));
        Frame(60);
        Assert.Equal(9, X);
        Assert.False(default(Tween).IsPlaying);
    }

    [Fact]
    public void A_sequence_plays_its_parts_in_their_places_even_in_slow_frames()
    {
        // Before the Prepend, a runs from 0 to 0.1, b from 0 to 0.2 and c from 0.2 to 0.3. Insert
        // puts d at 0.05, and its own delay lets it turn from 0.15 to 0.25. The Prepend then moves
        // all of this back by 0.1, so the whole takes 0.4 seconds.
        Tween Build() => Noted(Tween.Sequence()
            .Append(Noted(Tween.MoveLocalX(star, 1, 0.1f), "a"))
            .Join(Noted(Tween.Scale(star, 3, 0.2f), "b"))
            .Append(Noted(Tween.MoveLocalX(star, 1, 0.1f).Relative(), "c"))
            .Insert(0.05f, Noted(Tween.Rotate(star, 90, 0.1f).Delay(0.1f), "d"))
            .Call(() => calls.Add("end"))
            .Prepend(Tween.Call(0.1f, () => calls.Add("first"))), "s");

        Build();
        Frame(30);
        const string order = "s+ first a+ b+ a! d+ b! c+ d! c! end s! ax bx cx dx sx";
        // Which of the parts ends first depends on the frames; the places don't.
        Assert.Equal(Sorted(order), Sorted(string.Join(' ', calls)));
        // X is 2 because a ends at 1 and c, being relative, adds 1 to the place where a left the
        // object. Had c read its start too early, it would end at 1.
        Assert.Equal((2, 3, 90), (X, star.transform.LocalScale.X, star.transform.LocalAngle));

        calls.Clear();
        star.transform.LocalPosition = default;
        Build();
        // Two frames of 0.3 seconds step over several parts at once. No callback may be lost or
        // doubled by that, and c must still start from the end of a.
        Frame(2, seconds: 0.3f);
        Assert.Equal(Sorted(order), Sorted(string.Join(' ', calls)));
        Assert.Equal(2, X);
        static string Sorted(string text) => string.Join(' ', text.Split(' ').Order());
    }

    [Theory]
    [InlineData(LoopMode.Restart, "0.25 0.25 0.25 1")]
    [InlineData(LoopMode.Yoyo, "0.25 0.75 0.25 1")]
    [InlineData(LoopMode.Incremental, "0.25 1.25 2.25 3")]
    public void Loops(LoopMode mode, string places)
    {
        var seen = new List<string>();
        Tween.MoveLocalX(star, 1, 0.2f).Ease(Ease.Linear).Loops(3, mode);
        // The first look comes a quarter into the first round. The loop then goes on by 0.2
        // seconds, one whole round, before each further look: at 0.05, 0.25 and 0.45 the tween is
        // a quarter into a round, and at 0.65 it has ended. Yoyo ends at 1 because its third round
        // runs forward again.
        Frame(1, 0.05f);
        for (var i = 0; i < 3; i++)
        {
            seen.Add($"{X:0.###}");
            Frame(2, 0.1f);
        }
        seen.Add($"{X:0.###}");
        Assert.Equal(places, string.Join(' ', seen));
    }

    [Fact]
    public void A_repeated_sequence_starts_each_round_where_the_first_one_did()
    {
        var pulses = Tween.Sequence().Append(Tween.Scale(star, 2, 0.1f)).Append(Tween.Scale(star, 1, 0.1f))
            .Call(() => calls.Add("round")).Loops(-1);
        // A round takes 0.2 seconds, so 0.6 seconds make three of them. The 0.05 seconds after
        // that lie halfway through growing from 1 to 2, which shows that the fourth round starts
        // at 1 again.
        Frame(6, 0.1f);
        Expect("round round round");
        Frame(1, 0.05f);
        Assert.InRange(star.transform.LocalScale.X, 1.5f, 1.9f);
        // An endless tween has no last round, so completing it goes to the end of a round, where
        // the second part has brought the scale back to 1.
        pulses.Complete();
        Assert.Equal(1, star.transform.LocalScale.X);
        Assert.False(pulses.IsActive);
    }

    [Theory]
    [InlineData(LoopMode.Restart, "0.5 1 0.5 1", "end end")]
    [InlineData(LoopMode.Yoyo, "0.5 1 0.5 0", "end")]
    public void A_sequence_in_a_repeated_one_repeats_too(LoopMode mode, string places, string ends)
    {
        var seen = new List<string>();
        var inner = Tween.Sequence().Append(Tween.MoveLocalX(star, 1, 0.2f).Ease(Ease.Linear)).Call(() => calls.Add("end"));
        Tween.Sequence().Append(inner).Loops(2, mode);
        for (var i = 0; i < 4; i++)
        {
            // Slightly less than 0.1, so that the second look falls at 0.1998, just before the
            // round ends at 0.2, and reads 1 instead of the start of the next round. The format
            // with one decimal rounds 0.4995 to 0.5 and 0.999 to 1.
            Frame(1, 0.0999f);
            seen.Add($"{X:0.#}");
        }
        Frame(1, 0.1f);
        Assert.Equal(places, string.Join(' ', seen));
        // Played backwards by Yoyo, the inner sequence passes its callback without calling it, so
        // there is one "end" and not two.
        Expect(ends);
    }

    [Fact]
    public void An_endless_sequence_can_be_completed_in_any_round()
    {
        Tween.Sequence().Append(Tween.MoveLocalX(star, 1, 0.2f)).Loops(-1, LoopMode.Yoyo).Id("swing");
        // The inner sequence repeats without end, so the move to 9 after it never gets its turn.
        // Completing the outer one has to stop at the end of an inner round, with Y at 1, and must
        // not try to play through endless rounds.
        Tween.Sequence().Append(Tween.Sequence().Append(Tween.MoveLocalY(star, 1, 0.2f)).Loops(-1))
            .Append(Tween.MoveLocalY(star, 9, 1)).Id("nested");
        Frame(5, 0.1f);
        Tweens.Complete("swing");
        Tweens.Complete("nested");
        Assert.Equal(new Vector3(0, 1, 0), star.transform.LocalPosition);
    }

    [Theory]
    [InlineData(false, "update done")]
    [InlineData(true, "update update done")]
    public void A_callback_may_complete_the_tween_that_calls_it(bool onUpdate, string expected)
    {
        var tween = Tween.MoveLocalX(star, 1, onUpdate ? 1 : 0).Id("x");
        // Complete brings a last update with it, and that calls this callback again from within
        // itself. The second Complete must find nothing to do, or the calls would never end: hence
        // two updates and one "done". The Kill inside OnComplete must not complete it a second
        // time either.
        tween.OnUpdate(() =>
        {
            calls.Add("update");
            if (onUpdate)
                Tweens.Complete("x");
        }).OnComplete(() =>
        {
            calls.Add("done");
            Tweens.Kill("x", complete: true);
        });
        Frame(2);
        Expect(expected);
        Assert.Equal((1, false), (X, tween.IsActive));
    }

    [Fact]
    public void Waiting_ends_with_completion_with_a_kill_and_with_a_cancellation()
    {
        var host = new GameObject("host").Add<Host>();
        async Task Work(string name, Tween tween, WhenCancelled then = WhenCancelled.Kill)
        {
            try
            {
                await tween.Await(host.Alive, then);
                calls.Add(name);
            }
            catch (OperationCanceledException)
            {
                calls.Add($"no {name}");
            }
        }
        Work("done", Tween.Value(0, 1, 0.1f, _ => { })).Forget();
        var killed = Tween.Value(0, 1, 1, _ => { });
        Work("killed", killed).Forget();
        Work("stopped", Noted(Tween.MoveLocalX(star, 4, 1), "a")).Forget();
        Work("skipped", Noted(Tween.MoveLocalY(star, 4, 1), "b"), WhenCancelled.Complete).Forget();
        Frame(6);
        Expect("a+ b+ done");
        killed.Kill();
        // The kill has happened, but the waiting method goes on in the next frame and not inside
        // Kill. A kill ends the wait without an exception, so the plain name is noted.
        Expect("");
        Frame();
        Expect("killed");
        // Destroying the host cancels its Alive token. The default then kills the tween, which
        // writes "ax", while WhenCancelled.Complete takes it to its end with "b! bx" and Y at 4.
        // Both waits throw, so both names come with "no".
        EngineObject.Destroy(host.gameObject);
        Frame(2);
        Expect("ax b! bx no stopped no skipped");
        Assert.Equal(4, star.transform.LocalPosition.Y);
    }

    [Fact]
    public void It_ends_with_its_target_and_with_its_owner()
    {
        var owner = new GameObject("owner");
        Noted(Tween.Scale(star, 2, 1), "target");
        Noted(Tween.Value(0, 1, 1, _ => calls.Add("never")).LinkTo(owner, endsWhenOff: true), "off");
        Noted(Tween.Sequence().Append(Tween.Scale(star, 2, 1)).Wait(2), "sequence");
        // Off and on again within one frame still ends the linked tween. Its note comes before
        // that of the target, although its tween was made later.
        owner.SetActive(false);
        owner.SetActive(true);
        EngineObject.DestroyNow(star);
        Frame();
        // The sequence outlives its only moving part because the appended wait of two seconds
        // needs no object. The other two end before their first step, so they have no + note.
        Expect("offx targetx sequence+");
    }

    [Fact]
    public void An_endless_sequence_ends_with_the_last_object_that_it_moves()
    {
        var other = new GameObject("other");
        var pulse = Tween.Sequence().Append(Tween.Scale(star, 2, 0.1f)).Append(Tween.Scale(other, 2, 0.1f)).Loops(-1);
        EngineObject.DestroyNow(star);
        Frame(20);
        // One of the two moved objects is left, so the sequence goes on. Without any it would
        // repeat for nothing, and the runner has to drop it.
        Assert.True(pulse.IsActive);
        EngineObject.DestroyNow(other);
        Frame(20);
        Assert.Empty(TweenRunner.Running);
    }

    [Fact]
    public void Speeds_multiply_and_may_change_on_the_way()
    {
        Tween.MoveLocalX(star, 12, 12).Ease(Ease.Linear).Id("group");
        Tween.MoveLocalY(star, 12, 12).Ease(Ease.Linear).Unscaled();
        Frame(1, 0.25f);
        Tweens.SetTimeScale("group", 2);
        Tweens.TimeScale = 2;
        Frame(1, 0.25f);
        Time.Scale = 0;
        Frame(1, 0.25f);
        // Both move one unit a second. X gets 0.25, then 0.25 * 2 * 2 = 1 from the two scales,
        // then nothing as time stands still. Y gets 0.25, then 0.5, then 0.5 again: Unscaled
        // ignores Time.Scale but still follows Tweens.TimeScale.
        Assert.Equal(new Vector3(1.25f, 1.25f, 0), star.transform.LocalPosition);
    }

    [Fact]
    public void Paths_repeat_points_and_jumps_and_punches_come_back()
    {
        // The repeated point makes a piece of no length, which must not upset the division of the
        // path. Both real pieces are 2 long, so the corner is reached at half time.
        Tween.Path(star, [default, new(2, 0, 0), new(2, 0, 0), new(2, 2, 0)], 1).Ease(Ease.Linear);
        Frame(30);
        Assert.InRange(Vector3.Distance(star.transform.LocalPosition, new(2, 0, 0)), 0, 0.2f);
        Frame(30);
        Assert.Equal(new Vector3(2, 2, 0), star.transform.LocalPosition);

        Tween.Jump(star, default, height: 3, jumps: 1, 1).Ease(Ease.Linear);
        Tween.PunchScale(star, -0.2f, 0.3f);
        Tween.ShakeRotation(star, 0.5f, new Vector3(0, 0, 20));
        Frame(2);
        Assert.InRange(star.transform.LocalScale.X, 0.8f, 0.99f);
        Frame(28);
        // The jump leads from (2, 2) to zero. Halfway it is over (1, 1), and the full height of 3
        // on top gives (1, 4).
        Assert.Equal(new Vector3(1, 4, 0), star.transform.LocalPosition);
        Frame(30);
        Assert.Equal((Vector3.Zero, Vector3.One, 0), (star.transform.LocalPosition, star.transform.LocalScale, star.transform.LocalAngle));
    }

    /// <summary>
    /// Fast takes the short way, so 350 means turning by -10 and passing -5. The other two turn the
    /// whole amount, and the angle isn't wrapped: 730 / 2 = 365.
    /// </summary>
    [Theory]
    [InlineData(RotateMode.Fast, 350, -5)]
    [InlineData(RotateMode.FastBeyond360, 730, 365)]
    [InlineData(RotateMode.LocalAxisAdd, 720, 360)]
    public void Turns(RotateMode mode, float to, float halfway)
    {
        Tween.Rotate(star, to, 1, mode).Ease(Ease.Linear);
        Frame(30);
        Assert.Equal(halfway, star.transform.LocalAngle, 1e-3f);
    }

    [Fact]
    public void Looks_are_found_on_the_object_or_given()
    {
        var box = GameObject.Rect("box");
        var image = box.Add<Image>();
        image.Color = new(1, 0, 0, 0.5f);
        Tween.Alpha(box, 0.25f, 0);
        Tween.Fill(box, 0.5f, 0);
        Frame();
        Assert.Equal((new Tint(1, 0, 0, 0.25f), 0.5f), (image.Color, image.FillAmount));
        // Given the object, Alpha now turns to the group before the image. Given the image itself,
        // it leaves the group alone. With neither on the object, as on star, no tween begins.
        var group = box.Add<CanvasGroup>();
        Tween.Alpha(box, from: 1, to: 0, 0);
        Tween.Alpha(image, 0.75f, 0);
        Frame();
        Assert.Equal((0, 0.75f), (group.Alpha, image.Color.A));
        Assert.False(Tween.Alpha(star, 0, 1).IsActive);
    }

    [Fact]
    public void Every_ease_runs_from_start_to_end()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
            // Close to both ends the curve must be close to 0 and 1 too, so that an ease doesn't
            // reach the exact values above by a jump.
            Assert.Equal((0f, 1f), (ease.At(1e-4f), ease.At(1 - 1e-4f)), (a, b) => MathF.Abs(a.Item1 - b.Item1) < .02f
                && MathF.Abs(a.Item2 - b.Item2) < .02f);
        }
        Assert.Equal(1.1f, Enumerable.Range(0, 101).Max(i => Ease.OutBack.At(i / 100f)), 1e-3f);
    }

    [Fact]
    public void After_warming_up_tweens_make_no_garbage()
    {
        void Round()
        {
            for (var i = 0; i < 100; i++)
                Tween.Scale(star, 1, 2, 0.05f).Ease(Ease.OutBack).Id("x").LinkTo(star);
            Tween.Sequence().Append(Tween.MoveLocalX(star, 1, 0.02f)).Join(Tween.Rotate(star, 90, 0.02f));
            Tweens.SetTimeScale(star, Tweens.Any("x") ? 1 : 2);
            Frame(10);
        }
        // Lists and pools that grow with use get 40 rounds to reach their size before the bytes
        // are counted. Each round's 10 frames last longer than its tweens, so nothing piles up
        // from one round to the next.
        for (var i = 0; i < 40; i++)
            Round();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Round();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
