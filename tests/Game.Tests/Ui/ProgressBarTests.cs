/*
 * Checks a gauge, plain and with checkpoints, and the map between progress and fill on which the
 * checkpoints rest. Make builds the gauge under a canvas inside a template, and the tests then
 * step frames by hand and compare fill and text. Animated updates are kept as tasks and not
 * awaited, because they need the frames that the test itself steps. The theory tries the map
 * alone, in both directions.
 */
namespace Orbolo.Tests;

public class ProgressBarTests : UiTest
{
    T Make<T>(Func<Canvas, T> build) where T : Component
    {
        T? made = null;
        new Template("Gauge", () =>
        {
            var root = new GameObject("Screen");
            made = build(root.transform.CanvasBelow());
            return root;
        }).Create();
        Frame();
        return made!;
    }

    [Fact]
    public void The_last_update_wins_and_goes_on_from_what_is_shown()
    {
        var gauge = Make(canvas => canvas.Gauge(300));
        gauge.UpdateGaugeImmediate(2, 10);
        var first = gauge.UpdateGaugeAsync(10, 10, 1);
        Frame(10);
        var shown = gauge.fillImage.FillAmount;
        Assert.InRange(shown, .21f, .99f);
        using var end = new CancellationTokenSource();
        var second = gauge.UpdateGaugeAsync(7, 10, 1, end.Token);
        Frame();
        Assert.Equal(shown, gauge.fillImage.FillAmount, .05f);
        // Cancelling does not freeze the bar where it is: it goes to the end of the second update,
        // 7 of 10.
        end.Cancel();
        Frame(2);
        Assert.True(first.IsCompleted && second.IsCompleted);
        Assert.Equal(("7 / 10", .7f), (gauge.gaugeText!.Text, gauge.fillImage.FillAmount));
        // With a maximum of 0 the amount is cut to 0 and the fill is 0, not the result of a
        // division.
        gauge.UpdateGaugeImmediate(5, 0);
        Assert.Equal(("0 / 0", 0), (gauge.gaugeText.Text, gauge.fillImage.FillAmount));
    }

    [Fact]
    public void Checkpoints_are_reached_exactly_and_told_once()
    {
        var gauge = Make(canvas =>
        {
            var made = canvas.CheckpointGauge(500);
            made.checkpoints = [new(.2f, Icon: made.Icon("icon_gift").Rect), new(.5f), new(1)];
            return made;
        });
        Assert.Equal(.2f, gauge.Checkpoints[0].Icon!.AnchorMin.X);
        gauge.SetCheckpointAmounts([10, 50, 100]);
        gauge.UpdateGaugeImmediate(10, 100);
        Assert.Equal(.2f, gauge.fillRect.AnchorMax.X, .0001f);
        // Goes back to 0 before the handler is set, so that the move to 60 passes the checkpoints
        // at 10 and 50.
        gauge.UpdateGaugeImmediate(0, 100);

        var passed = new List<int>();
        gauge.SetCheckpointPassedHandler(passed.Add);
        var moving = gauge.UpdateGaugeAsync(60, 100, .5f);
        Frame(40);
        Assert.True(moving.IsCompleted);
        Assert.Equal([0, 1], passed);
        Assert.Equal(.6f, gauge.fillRect.AnchorMax.X, .0001f);
        gauge.UpdateGaugeImmediate(100, 100);
        Assert.Equal(2, passed.Count);

        // The last checkpoint stands at fill 1 but its 100 is only half of 200, so the map is
        // refused and the fill is plainly 50 / 200.
        gauge.UpdateGaugeImmediate(50, 200);
        ExpectFailure("2번 체크포인트");
        Assert.Equal(.25f, gauge.fillRect.AnchorMax.X, .0001f);
    }

    /// <summary>
    /// In the first case .3 is halfway from .1 to .5, so the fill is halfway from .2 to .5. With
    /// starts, the stretch after the first checkpoint begins at .25 instead of .2. A refused map
    /// gives progress back unchanged.
    /// </summary>
    [Theory]
    [InlineData(new[] { .2f, .5f, 1 }, new[] { .1f, .5f, 1 }, null, .3f, .35f, null)]
    [InlineData(new[] { .2f, .45f }, new[] { .1f, .5f }, new[] { 0, .25f }, .1004f, .25f, null)]
    [InlineData(new[] { .2f, .5f }, new[] { .5f, .1f }, null, .3f, .3f, "1번 체크포인트")]
    [InlineData(new[] { .2f, .5f }, new[] { .5f }, null, .3f, .3f, "2개와 요구 비율 1개")]
    [InlineData(new[] { 1f }, new[] { .5f }, null, .3f, .3f, "짝이어야")]
    public void A_map_goes_straight_from_one_checkpoint_to_the_next(float[] fills,
        float[] progresses, float[]? starts, float progress, float fill, string? fault)
    {
        var points = new List<CheckpointFillMap.Point>();
        var said = CheckpointFillMap.Build(fills, progresses, points, starts);
        Assert.True(fault is null ? said is null : said!.Contains(fault));
        Assert.Equal(fill, CheckpointFillMap.ToFill(points, progress), .001f);
        Assert.Equal(progress, CheckpointFillMap.ToProgress(points, fill), .001f);
    }
}
