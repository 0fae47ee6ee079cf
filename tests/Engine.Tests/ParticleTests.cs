/*
 * Steps particle emitters and trails by frames of chosen length and checks how many particles live
 * and where they are drawn. Frame takes a number of frames and the seconds of each. Seen draws one
 * effect into the shared batch, which it begins anew, and turns the vertices back into places and
 * colours.
 */
namespace Orbolo.Tests;

public class ParticleTests : EngineTest
{
    readonly Batch batch = new();

    /// <summary>The centre and colour of each drawn particle.</summary>
    (Vector2 Place, uint Color)[] Seen(Graphic of)
    {
        batch.Begin();
        of.Draw(batch);
        // Four vertices make one quad. Corners 0 and 2 lie opposite each other, so their middle is
        // the centre even when the quad is turned.
        return [.. batch.Vertices.ToArray().Chunk(4)
            .Select(corners => ((corners[0].Position + corners[2].Position) / 2, corners[0].Colour))];
    }

    /// <summary>
    /// LongestSeconds is the duration plus one life, 0.3 + 0.5 = 0.8. After 0.2 + 0.31 s the first
    /// three are past their 0.5 s and the later two are 0.31 s old, so the emitter no longer plays
    /// but is still alive.
    /// </summary>
    [Fact]
    public void A_round_sends_its_bursts_and_ends_when_the_last_one_has_gone()
    {
        var particles = new GameObject("burst").Add<Particles>().Burst(3).Burst(2, at: 0.2f).Life(0.5f);
        particles.Duration = 0.3f;
        Frame();
        Assert.Equal((3, 0.8f), (particles.Count, particles.LongestSeconds));
        Frame(1, 0.2f);
        Assert.Equal(5, particles.Count);
        Frame(1, 0.31f);
        Assert.Equal((2, false, true), (particles.Count, particles.IsPlaying, particles.IsAlive));
        Frame(1, 0.2f);
        Assert.False(particles.IsAlive);
        particles.gameObject.SetActive(false);
        particles.gameObject.SetActive(true);
        Frame();
        Assert.Equal(3, particles.Count);
    }

    [Fact]
    public void A_shared_emitter_leaves_each_burst_in_its_place_and_its_colour()
    {
        var crash = new GameObject("crash").Add<Particles>().Manual().Speed(0);
        foreach (var (x, color) in new[] { (1f, 0xFF0000u), (5f, 0x0000FFu) })
        {
            crash.transform.Position = new(x, 0, 0);
            crash.StartColor = Tint.Hex(color);
            crash.Emit(1);
        }
        // This one is given its own place but takes the colour set last, blue.
        crash.Emit(1, new(9, 9, 0));
        Frame();
        Assert.Equal([(new(1, 0), 0xFF0000FF), (new(5, 0), 0xFFFF0000), (new Vector2(9, 9), 0xFFFF0000)], Seen(crash));
    }

    /// <summary>
    /// Speed grows with the scale: 2 * 10 * 0.1 s = 2 along x. Moving the node after the birth
    /// carries only the local particle up to 5.
    /// </summary>
    [Fact]
    public void Local_ones_move_with_their_object_and_all_are_scaled_with_it()
    {
        var node = new GameObject("node");
        node.transform.LocalScale = new(10);
        var local = node.Add<Particles>().Burst(1).Local().From(Emitter.Point(direction: 0, opening: 0)).Speed(2);
        var inWorld = node.Add<Particles>().Burst(1).From(Emitter.Point(direction: 0, opening: 0)).Speed(2);
        Frame();
        node.transform.Position = new(0, 5, 0);
        Frame(1, 0.1f);
        Assert.Equal([new(2, 5), new Vector2(2, 0)], Seen(local).Concat(Seen(inWorld)).Select(one => one.Place));
    }

    [Fact]
    public void A_copy_of_an_emitter_that_plays_begins_anew_at_its_own_place()
    {
        var smoke = new GameObject("smoke").Add<Particles>().Stream(100).Speed(0).Life(9);
        smoke.StartDelay = 0.5f;
        smoke.transform.Position = new(50, 0, 0);
        Frame(2, 0.3f);
        var copy = smoke.gameObject.Copy().Get<Particles>()!;
        Frame(2, 0.3f);
        // Had the copy taken over the time of the original, its delay of 0.5 s would be over by
        // now.
        Assert.Equal(0, copy.Count);
        Frame(1, 0.3f);
        Assert.All(Seen(copy), one => Assert.Equal(50, one.Place.X));
    }

    [Fact]
    public void A_trail_follows_for_its_time_and_can_be_cleared()
    {
        var trail = new GameObject("ball").Add<Trail>();
        trail.Seconds = 0.25f;
        for (var i = 0; i < 5; i++)
        {
            trail.transform.Position = new(i, 0, 0);
            Frame(1, 0.1f);
        }
        // The points at 4, 3 and 2 are now 0, 0.1 and 0.2 s old; the one at 1, with 0.3 s, is past
        // 0.25. Three points make two quads, the newest first.
        Assert.Equal(3, trail.PointCount);
        Assert.Equal([3.5f, 2.5f], Seen(trail).Select(quad => quad.Place.X));
        trail.Clear();
        trail.transform.Position = new(50, 0, 0);
        Frame();
        Assert.Empty(Seen(trail));
    }

    [Fact]
    public void Running_effects_make_no_garbage()
    {
        var effect = new GameObject("effect").Add<Particles>().Stream(200).Confetti().Fade(0.2f);
        var trail = effect.gameObject.Add<Trail>();
        // Lets buffers grow and code compile first, so that neither counts as garbage below.
        for (var i = 0; i < 300; i++)
            Step(i);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 60; i++)
            Step(i);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Step(int i)
        {
            effect.transform.Position = new(i % 7, 0, 0);
            Frame();
            batch.Begin();
            effect.Draw(batch);
            trail.Draw(batch);
        }
    }
}
